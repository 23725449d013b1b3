import type { IssueState } from '../../../foundation/records/issue';
import { CircleCheck, CircleDot } from '../../../foundation/widgets/icons';
import { Pill } from '../../../foundation/widgets/Pill';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';

type IssueStateBadgeProps = { state: IssueState; className?: string };

export function IssueStateBadge({ state, className }: IssueStateBadgeProps) {
  const texts = issueText(usePlan().language);
  const isOpen = state === 'open';
  return (
    <Pill
      className={className}
      hue={isOpen ? 'green' : 'violet'}
      icon={isOpen ? CircleDot : CircleCheck}
    >
      {texts[isOpen ? 'open' : 'resolved']}
    </Pill>
  );
}
