/*
 * Holds the zod shapes for the bodies that create or change a task, and the checks that need
 * stored data. The shapes settle the form of each field; taskRefusal then weighs the values
 * against the project's members, the schedule's tasks and the task itself, and returns the code of
 * the first fault it meets.
 */
import { z } from 'zod';
import { maybeEmptyText, trimmedText } from '../contract.ts';
import type { StoredProject } from '../records.ts';
import { isMember } from './planEnv.ts';
import type { StoredSchedule, StoredTask } from './planRecords.ts';

/** A plan's dates are calendar days; written as moments, they begin and end in UTC. */
export const dayStart = z
  .string()
  .regex(/^\d{4}-\d\d-\d\dT00:00:00\.000Z$/, 'Expected the start of a calendar day');
/**
 * Both patterns have a fixed width and run from year to second, so comparing the strings compares
 * the moments. A task of one day passes, as T00:00:00 sorts before T23:59:59 on the same date.
 */
export const dayEnd = z
  .string()
  .regex(/^\d{4}-\d\d-\d\dT23:59:59\.000Z$/, 'Expected the end of a calendar day');

export const eachOnce = z
  .array(z.string())
  .refine((ids) => new Set(ids).size === ids.length, 'Expected each id once');

export const issueFields = {
  // The server answers for an empty or long title itself; blanks round it are the client's fault.
  title: maybeEmptyText,
  body: z.string().max(100_000),
  issue_type: z.enum(['bug', 'testing', 'question', 'support']),
  assignee_user_ids: eachOnce,
  milestone_id: z.string().nullable(),
  label_ids: eachOnce,
};

const editorFields = {
  title: maybeEmptyText,
  description: trimmedText.nullable(),
  wbs_code: trimmedText,
  start_at: dayStart,
  end_at: dayEnd,
  estimated_hours: z.number(),
  status_id: z.string(),
  assignee_user_ids: eachOnce,
  manager_user_ids: eachOnce,
  supporter_user_ids: eachOnce,
  priority: z.enum(['low', 'normal', 'high', 'urgent']),
  required_skill_tags: z.array(trimmedText),
  dependency_task_ids: eachOnce,
};

export const newTask = z
  .strictObject({ ...editorFields, request_id: z.uuid() })
  .partial({ wbs_code: true });

/**
 * Made partial before the extension, so a change may leave out any field but must still bring its
 * expected revision and request id.
 */
export const taskChange = z
  .strictObject({
    ...editorFields,
    progress: z.number(),
    blocked_reason: maybeEmptyText.nullable(),
    checklist: z.array(z.strictObject({ id: z.string(), text: maybeEmptyText, done: z.boolean() })),
    issue: z.strictObject(issueFields),
  })
  .partial()
  .extend({ expected_revision: z.int(), request_id: z.uuid() });

export type TaskFields = Partial<
  Omit<z.infer<typeof taskChange>, 'issue' | 'expected_revision' | 'request_id'>
>;

/** The only fields that an assignee may write. */
export const assigneeFields = ['status_id', 'progress', 'blocked_reason', 'checklist', 'issue'];

const isTaken = (values: string[]) => new Set(values).size < values.length;

/** The code of what is wrong with new values, if anything is. */
export function taskRefusal(
  project: StoredProject,
  schedule: StoredSchedule,
  fields: TaskFields,
  task?: StoredTask,
): string | undefined {
  // A change may send just one of the two dates; the stored task supplies the other, so an end
  // moved before the stored start is refused.
  const { start_at: start, end_at: end } = { ...task, ...fields };
  const people = [
    fields.assignee_user_ids,
    fields.manager_user_ids,
    fields.supporter_user_ids,
  ].flatMap((ids) => ids ?? []);
  // Fields left out get defaults that pass the checks below, so they are not held against the
  // change.
  const { progress = 0, estimated_hours: hours = 0, checklist = [] } = fields;
  if (fields.title === '') return 'title_required';
  if (start && end && start > end) return 'invalid_dates';
  if (hours < 0) return 'invalid_estimate';
  if (people.some((id) => !isMember(project, id))) return 'invalid_member';
  // Whole numbers from 0 to 99 pass; 100 is refused.
  if (!Number.isInteger(progress) || progress < 0 || progress > 99) return 'invalid_progress';
  // Null passes and stands for no reason; the empty text is refused.
  if (fields.blocked_reason === '') return 'blocked_reason_required';
  if (checklist.some(({ text }) => !text) || isTaken(checklist.map(({ id }) => id)))
    return 'invalid_checklist';
  if (fields.dependency_task_ids?.some((id) => !schedule.tasks.some((other) => other.id === id)))
    return 'invalid_field';
  return undefined;
}
