/*
 * Turns one changed field of a task into text for a reader: a label for the field, and a value as
 * it stood before or after the change. The two exported functions work apart from each other and
 * share only the field's raw name. Labels go through a table to the plan's texts, while values are
 * matched by field name and type, with ids looked up in the schedule and the members the caller
 * passes in. What can't be named is shown as it came, so an unknown id or field never throws.
 */
import { parseServerTime } from '../../foundation/format/dates';
import type { Schedule, ScheduleTask, TaskChecklistItem } from '../../foundation/records/plan';
import { formatWorkspaceDate } from '../dates/formatWorkspaceDate';
import type { MemberEntry } from '../widgets/memberEntry';
import { taskPriorities } from '../rules/taskRules';
import { type TaskPlanKey, taskPlanText, taskPlanWord } from './taskPlan.texts';

/** A task's fields as lists of changes show them. */

/** The fields of a task, the title that goes with its status, and what older records call assignees. */
type ChangedField =
  | Exclude<keyof ScheduleTask, 'wbs_code'>
  | 'status_title'
  | 'current_assignee_user_ids';

/**
 * The Record type asks for every field, so one added to ScheduleTask fails the type check until it
 * has a label here. WBS is left out because taskChangeFieldLabel answers it before looking here.
 */
const labelKeys: Record<ChangedField, TaskPlanKey> = {
  title: 'title',
  description: 'description',
  status_id: 'status',
  status_title: 'status',
  start_at: 'start',
  end_at: 'end',
  estimated_hours: 'estimate',
  assignee_user_ids: 'owners',
  current_assignee_user_ids: 'legacyReceivers',
  manager_user_ids: 'managers',
  supporter_user_ids: 'supporters',
  dependency_task_ids: 'dependencies',
  required_skill_tags: 'skills',
  progress: 'progress',
  previous_progress: 'previousProgress',
  actual_start_at: 'actualStart',
  actual_end_at: 'actualEnd',
  priority: 'priority',
  blocked_reason: 'blockedReason',
  checklist: 'checklist',
  parent_id: 'parent',
  sort_order: 'order',
  // The server's own: there is no word for them.
  id: 'change',
  schedule_id: 'change',
  baseline: 'change',
  added_after_baseline: 'change',
  revision: 'change',
};

/**
 * Takes any string without a cast, and unlike a plain object finds nothing for inherited names
 * such as "constructor".
 */
const keyByField = new Map<string, TaskPlanKey>(Object.entries(labelKeys));

export const taskChangeFieldLabel = (field: string, language: string): string =>
  field === 'wbs_code' ? 'WBS' : taskPlanText(language)[keyByField.get(field) ?? 'change'];

type ChangeReader = {
  language: string;
  /** The version whose tasks and columns the values name. */
  schedule: Pick<Schedule, 'tasks' | 'workflow_columns'>;
  members: readonly MemberEntry[];
};

const nothing = '—';

/** Planned dates are calendar days; all others are moments. */
const plannedDays = new Set(['start_at', 'end_at']);

const checklistLine = ({ done, text }: TaskChecklistItem) => `${done ? '☑' : '☐'} ${text}`;

function formatList(field: string, values: unknown[], { schedule, members }: ChangeReader) {
  if (values.length === 0) return nothing;
  if (field === 'checklist') return (values as TaskChecklistItem[]).map(checklistLine).join('\n');
  const nameOf = (id: unknown) => {
    // The suffix covers owners, managers, supporters and the older assignees at once.
    if (field.endsWith('_user_ids')) return members.find((member) => member.user_id === id)?.name;
    if (field === 'dependency_task_ids')
      return schedule.tasks.find((task) => task.id === id)?.title;
    return undefined;
  };
  // An id without a match stays in the list as itself: u1 and gone become "Mai, gone".
  return values.map((value) => nameOf(value) ?? String(value)).join(', ');
}

/** One value of a task's field, before or after a change. */
export function formatTaskChangeValue(field: string, value: unknown, reader: ChangeReader): string {
  // Compared one by one because 0 and false are real values: an estimate of 0 must read "0", not a
  // dash.
  if (value === undefined || value === null || value === '') return nothing;
  if (Array.isArray(value)) return formatList(field, value, reader);
  // Numbers, booleans and objects end here, so everything below can rely on a string.
  if (typeof value !== 'string') return JSON.stringify(value);
  const { language, schedule } = reader;
  if (field === 'status_id') {
    return schedule.workflow_columns.find(({ id }) => id === value)?.title ?? value;
  }
  if (field === 'parent_id') return schedule.tasks.find(({ id }) => id === value)?.title ?? value;
  if (field === 'priority' && taskPriorities.some((priority) => priority === value))
    return taskPlanWord(value, language);
  // Text that doesn't parse, such as "soon", falls through and is shown unchanged.
  if (field.endsWith('_at') && parseServerTime(value)) {
    return formatWorkspaceDate(value, language, plannedDays.has(field));
  }
  return value;
}
