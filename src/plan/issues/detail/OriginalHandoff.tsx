import type { IssueSourceTransition } from '../../../foundation/records/issue';
import { Collapsible } from '../../../foundation/widgets/Collapsible';
import { MemberAvatars } from '../../widgets/MemberAvatars';
import { usePlan } from '../../state/PlanContext';
import { IssueActivityEntry } from '../conversation/IssueActivityEntry';
import { issueText } from '../texts/issueText';

/** The move of the task that made the issue. */
export function OriginalHandoff({ transition }: { transition: IssueSourceTransition }) {
  const texts = issueText(usePlan().language);
  const { assignee_user_ids: assignees, current_assignee_user_ids: receivers } = transition;
  const people = [
    assignees
      ? { label: texts.taskAssignees, ids: assignees }
      : { label: texts.legacyReceivers, ids: receivers ?? [] },
    { label: texts.supporters, ids: transition.supporter_user_ids ?? [] },
  ];
  return (
    <Collapsible className="Panel OriginalHandoff" title={texts.handoff} isOpenAtFirst>
      <p className="OriginalHandoff-hint">{texts.handoffHint}</p>
      <dl className="OriginalHandoff-people">
        {people.map(({ label, ids }) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{ids.length > 0 ? <MemberAvatars ids={ids} /> : texts.none}</dd>
          </div>
        ))}
      </dl>
      <IssueActivityEntry activity={transition} />
    </Collapsible>
  );
}
