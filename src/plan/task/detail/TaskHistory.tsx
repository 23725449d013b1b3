import type { Schedule, TaskActivity } from '../../../foundation/records/plan';
import { useStore } from '../../../foundation/stores/Store';
import { formatWorkspaceDate } from '../../dates/formatWorkspaceDate';
import { usePlan } from '../../state/PlanContext';
import { formatTaskChangeValue, taskChangeFieldLabel } from '../../texts/taskChanges';
import { taskPlanText } from '../../texts/taskPlan.texts';
import type { EntryPages } from '../../rules/EntryPages';
import { MoreEntries } from './MoreEntries';
import { useMemberNames } from './useMemberNames';

type TaskHistoryProps = { activity: EntryPages<TaskActivity>; schedule: Schedule; busy: boolean };

/** What was done with the task, and by whom. */
export function TaskHistory({ activity, schedule, busy }: TaskHistoryProps) {
  const t = taskPlanText(usePlan().language);
  const { items } = useStore(activity);
  return (
    <section className="TaskDetail-part">
      <h3 className="TaskDetail-heading">{t.activity}</h3>
      {items?.map((entry) => (
        <HistoryEntry key={entry.id} entry={entry} schedule={schedule} />
      ))}
      <MoreEntries pages={activity} label={t.more} disabled={busy} />
    </section>
  );
}

function HistoryEntry({ entry, schedule }: { entry: TaskActivity; schedule: Schedule }) {
  const { language, members } = usePlan();
  const nameOf = useMemberNames();
  const t = taskPlanText(language);
  const what = entry.type === 'transition' || entry.type === 'created' ? entry.type : 'updated';
  const people = [
    [t.owners, entry.assignee_user_ids],
    [t.legacyReceivers, entry.current_assignee_user_ids],
    [t.supporters, entry.supporter_user_ids],
  ] as const;
  // The column's title says it better than its id.
  const changes = Object.entries(entry.changes ?? {}).filter(
    ([field]) => field !== 'status_id' || !entry.changes?.status_title,
  );
  const show = (field: string, value: unknown) =>
    formatTaskChangeValue(field, value, { language, schedule, members });
  return (
    <article className="TaskHistory-entry">
      <p className="TaskHistory-head">
        <b>{nameOf(entry.actor_id)}</b> · {t[what]} ·{' '}
        <time dateTime={entry.created_at}>{formatWorkspaceDate(entry.created_at, language)}</time>
      </p>
      {entry.note && <p className="TaskHistory-note">{entry.note}</p>}
      {people.map(
        ([label, ids]) =>
          ids &&
          ids.length > 0 && (
            <p key={label}>
              {label}: {ids.map(nameOf).join(', ')}
            </p>
          ),
      )}
      {changes.map(([field, { before, after }]) => (
        <p key={field} className="TaskHistory-change">
          {taskChangeFieldLabel(field, language)}: {show(field, before)} → {show(field, after)}
        </p>
      ))}
    </article>
  );
}
