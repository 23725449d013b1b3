/*
 * Changes tasks and does what goes with it: revisions, activity entries and messages to people.
 * changeTask copies the task, lays the new fields over it, lets a move to another column adjust
 * dates and progress, and then compares the copy with the result. Only a real difference raises
 * the revisions, is recorded and reaches people. New tasks use the same helpers to be recorded and
 * announced.
 */
import { randomUUID } from 'node:crypto';
import type { ActivityKey } from '../../src/foundation/records/activity.ts';
import type { FieldChange, TaskActivity } from '../../src/foundation/records/plan.ts';
import { columnKind } from '../../src/plan/rules/columnRules.ts';
import { serverTime } from '../serverTime.ts';
import type { Desk, TaskPlace } from './planEnv.ts';
import type { StoredSchedule, StoredTask } from './planRecords.ts';
import type { TaskFields } from './taskFields.ts';
import { tellInvolved } from './tellInvolved.ts';

/** Each field that differs, as it was and as it is. */
export function changesBetween(before: object, after: object, fields: string[]): FieldChange {
  // A missing field and null count as the same, so going from one to the other is no change.
  const valueIn = (record: object, field: string) =>
    (record as Record<string, unknown>)[field] ?? null;
  // Comparing as JSON makes two lists with the same content equal, though their order counts.
  const changed = fields.filter(
    (field) => JSON.stringify(valueIn(before, field)) !== JSON.stringify(valueIn(after, field)),
  );
  return Object.fromEntries(
    changed.map((field) => [
      field,
      { before: valueIn(before, field), after: valueIn(after, field) },
    ]),
  );
}

export function touchSchedule(schedule: StoredSchedule) {
  schedule.revision += 1;
  schedule.updated_at = serverTime();
}

export const columnOf = ({ workflow_columns: columns }: StoredSchedule, wantedId: string) =>
  columns.find(({ id }) => id === wantedId);

/** Lays new values over a task, with all that follows from them. */
export function changeTask(
  desk: Desk,
  { schedule, task }: TaskPlace,
  fields: TaskFields,
): TaskActivity | null {
  // Object.assign changes the task in place, so the old state has to be copied first, and deeply
  // because of the lists in it. Whether it is a move must also be settled before the old column id
  // is overwritten.
  const before = structuredClone(task);
  const isMove = fields.status_id !== undefined && fields.status_id !== task.status_id;
  Object.assign(task, fields);
  if (isMove) followColumn(schedule, task, before);
  // Compares just the fields that were sent; dates that followColumn sets on its own don't show up
  // among the changes.
  const changes = changesBetween(before, task, Object.keys(fields));
  // Sending values the task already has ends here: the revisions stay, nothing is recorded, nobody
  // is told, and the caller gets null.
  if (Object.keys(changes).length === 0) return null;

  // Titles are stored as text, so the entry still tells what the columns were called if they are
  // renamed later.
  if (isMove) changes.status_title = titlesOfMove(schedule, before, task);
  task.revision += 1;
  touchSchedule(schedule);
  const entry = noteTask(desk, task, isMove ? 'transition' : 'updated', changes);
  tellAboutTask(desk, task, before);
  // Goes to all assignees and not just the new ones, whom tellAboutTask has picked out already.
  if (isMove) tellPeople(desk, task, 'project_schedule_handoff', task.assignee_user_ids);
  return entry;
}

/** What a task's column says about it. */
function followColumn(schedule: StoredSchedule, task: StoredTask, before: StoredTask) {
  const from = columnKind(columnOf(schedule, before.status_id));
  const to = columnKind(columnOf(schedule, task.status_id));
  if (from === 'todo' && to !== 'todo') task.actual_start_at ??= serverTime();
  if (to === 'done') {
    // Remembered for the way back: a task that enters done at 40 has 40 here.
    task.previous_progress = before.progress ?? 0;
    task.actual_end_at = serverTime();
  } else if (from === 'done') {
    // A progress sent along with the move stands. Otherwise the remembered one returns, so a task
    // at 100 that entered done at 40 goes back to 40.
    if (task.progress === before.progress) task.progress = before.previous_progress ?? 0;
    task.actual_end_at = null;
  }
}

const titlesOfMove = (schedule: StoredSchedule, before: StoredTask, after: StoredTask) => ({
  before: columnOf(schedule, before.status_id)?.title,
  after: columnOf(schedule, after.status_id)?.title,
});

export function noteTask(
  { me }: Pick<Desk, 'me'>,
  task: StoredTask,
  type: 'created' | 'transition' | 'updated',
  changes?: FieldChange,
): TaskActivity {
  // The people are noted as they are after the change, since the task already has its new values
  // here.
  const entry: TaskActivity = {
    id: randomUUID(),
    type,
    actor_id: me.id,
    created_at: serverTime(),
    assignee_user_ids: task.assignee_user_ids,
    supporter_user_ids: task.supporter_user_ids,
    ...(changes && { changes }),
  };
  // Adding at the front keeps the newest entry first.
  task.activity.unshift(entry);
  return entry;
}

/** Tells those who are new to a task; of a new task, everybody who works on it or manages it. */
export function tellAboutTask(desk: Desk, task: StoredTask, before?: StoredTask) {
  const peopleOf = (one?: StoredTask) => [
    ...(one?.assignee_user_ids ?? []),
    ...(one?.manager_user_ids ?? []),
  ];
  // Without an earlier state nobody is known yet, so everybody counts as new. If A was on the task
  // and now A and B are, only B is told.
  const known = peopleOf(before);
  const added = peopleOf(task).filter((id) => !known.includes(id));
  tellPeople(desk, task, 'project_schedule_assigned', added);
}

/**
 * Both kinds of message about a task go through here and so carry the same data.
 */
export const tellPeople = (
  desk: Desk,
  task: StoredTask,
  key: ActivityKey,
  recipientIds: string[],
) =>
  tellInvolved(desk, recipientIds, {
    key,
    entity_type: 'schedule_task',
    entity_id: task.id,
    data: { task_title: task.title, task_id: task.id },
  });
