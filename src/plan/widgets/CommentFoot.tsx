import type { ReactNode } from 'react';
import { Collapsible } from '../../foundation/widgets/Collapsible';
import { MemberChecklist } from './MemberChecklist';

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
  return (
    <div className="CommentFoot">
      <Collapsible title={mentions.length > 0 ? `${label} (${mentions.length})` : label}>
        <MemberChecklist label={label} value={mentions} disabled={disabled} onChange={onMention} />
      </Collapsible>
      {children}
    </div>
  );
}
