import { Link } from 'react-router';
import { projectDetailHref, recordingDetailHref } from '../../foundation/navigation/routes';
import type { ProposalSource, Schedule, ScheduleProposal } from '../../foundation/records/plan';
import { Button } from '../../foundation/widgets/Button';
import type { Hue } from '../../foundation/widgets/hue';
import { Pill } from '../../foundation/widgets/Pill';
import { taskPermissions } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { formatTaskChangeValue, taskChangeFieldLabel } from '../texts/taskChanges';
import { taskPlanText, taskPlanWord } from '../texts/taskPlan.texts';

const hues: Record<string, Hue | undefined> = { pending: 'amber', applied: 'green' };

type ProposalCardProps = {
  proposal: ScheduleProposal;
  schedule: Schedule;
  busy: boolean;
  onApply: () => void;
  onDismiss: () => void;
};

/** One proposed change with its reason and what it rests on. */
export function ProposalCard({ proposal, schedule, busy, onApply, onDismiss }: ProposalCardProps) {
  const { userId, admin, language } = usePlan();
  const texts = taskPlanText(language);
  const { status, reason, sources } = proposal;
  const task = schedule.tasks.find(({ id }) => id === proposal.task_id);
  const title = task?.title ?? texts.newTask;
  const mayDecide = admin || (task !== undefined && taskPermissions(task, userId, false).edit);
  return (
    <article className="ProposalCard">
      <header className="ProposalCard-head">
        <h3 className="ProposalCard-title">{title}</h3>
        <Pill hue={hues[status] ?? 'slate'}>{taskPlanWord(status, language)}</Pill>
      </header>
      <p className="ProposalCard-reason">
        <b>{texts.reason}:</b> {reason}
      </p>
      <ProposedChanges changes={proposal.changes} schedule={schedule} />
      {sources.map((source) => (
        <SourceQuote
          key={`${source.source_type} ${source.source_id} ${source.excerpt}`}
          {...source}
        />
      ))}
      {status === 'pending' && mayDecide && (
        <div className="ProposalCard-actions">
          <Button aria-description={title} disabled={busy} onClick={onDismiss}>
            {texts.dismiss}
          </Button>
          <Button variant="primary" aria-description={title} disabled={busy} onClick={onApply}>
            {texts.apply}
          </Button>
        </div>
      )}
    </article>
  );
}

type ProposedChangesProps = Pick<ScheduleProposal, 'changes'> & { schedule: Schedule };

function ProposedChanges({ changes, schedule }: ProposedChangesProps) {
  const { members, language } = usePlan();
  const texts = taskPlanText(language);
  const show = (field: string, value: unknown) =>
    formatTaskChangeValue(field, value, { language, schedule, members });
  return (
    <table className="ProposalCard-changes">
      <thead>
        <tr>
          <th scope="col" aria-label={texts.change} />
          <th scope="col">{texts.before}</th>
          <th scope="col">{texts.after}</th>
        </tr>
      </thead>
      <tbody>
        {Object.entries(changes).map(([field, { before, after }]) => (
          <tr key={field}>
            <th scope="row">{taskChangeFieldLabel(field, language)}</th>
            <td data-hue="red">{show(field, before)}</td>
            <td data-hue="green">{show(field, after)}</td>
          </tr>
        ))}
      </tbody>
    </table>
  );
}

/** Leads to the meeting, or to the documents of the project. */
function SourceQuote({ source_type: type, source_id: id, label, excerpt }: ProposalSource) {
  const { plan, projectId } = usePlan();
  const href =
    type === 'recording'
      ? recordingDetailHref(id)
      : projectDetailHref(projectId, { tab: 'documents' });
  return (
    <blockquote className="ProposalCard-source">
      <Link to={href} onClick={() => plan.proposalsOpen.set(false)}>
        {label}
      </Link>
      <p>{excerpt}</p>
    </blockquote>
  );
}
