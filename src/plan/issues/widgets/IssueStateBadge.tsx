import type { IssueState } from '../../../foundation/records/issue';
import { CircleCheck, CircleDot } from '../../../foundation/widgets/icons';
import { Pill } from '../../../foundation/widgets/Pill';
import { issueText } from '../texts/issueText';

type IssueStateBadgeProps = { state: IssueState; language: string; className?: string };

export function IssueStateBadge({ state, language, className }: IssueStateBadgeProps) {
  const isOpen = state === 'open';
  return (
    <Pill
      className={className}
      hue={isOpen ? 'green' : 'violet'}
      icon={isOpen ? CircleDot : CircleCheck}
    >
      {issueText(language)[isOpen ? 'open' : 'resolved']}
    </Pill>
  );
}
