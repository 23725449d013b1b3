import type { ReactNode } from 'react';
import { Collapsible } from '../../foundation/widgets/Collapsible';
import { MemberChecklist } from './MemberChecklist';
import { usePlan } from '../state/PlanContext';

type CommentFootProps = {
  /** Says that members can be mentioned. */
  label: string;
  mentions: readonly string[];
  disabled: boolean;
  onMention: (userIds: string[]) => void;
  /** The buttons. */
  children: ReactNode;
};

/** The end of a comment being written: whom it mentions, and what sends it. */
export function CommentFoot({ label, mentions, disabled, onMention, children }: CommentFootProps) {
  const { members, language } = usePlan();
  return (
    <div className="CommentFoot">
      <Collapsible title={mentions.length > 0 ? `${label} (${mentions.length})` : label}>
        <MemberChecklist
          label={label}
          members={members}
          value={mentions}
          disabled={disabled}
          language={language}
          onChange={onMention}
        />
      </Collapsible>
      {children}
    </div>
  );
}
