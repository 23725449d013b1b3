import type { ScheduleTask, TaskPriority, WorkflowColumn } from '../../foundation/records/plan';
import { parseLocalDate, toLocalDateKey } from '../dates/planDates';
import { columnKind } from './columnRules';

export const taskPriorities = ['low', 'normal', 'high', 'urgent'] as const satisfies TaskPriority[];

const nobody: string[] = [];

export const taskAssignees = (task: Pick<ScheduleTask, 'assignee_user_ids'>): string[] =>
  task.assignee_user_ids ?? nobody;

/** In percent, as shown: a task is at 100 when its column says so, whatever is stored. */
export function taskProgress(
  task: Pick<ScheduleTask, 'progress' | 'status_id'>,
  columns: readonly WorkflowColumn[],
): number {
  if (columnKind(columns.find(({ id }) => id === task.status_id)) === 'done') return 100;
  return Math.min(99, Math.max(0, Number(task.progress) || 0));
}

export type TaskRights = {
  /** All fields of the task. */
  edit: boolean;
  /** Its column, progress, block reason and checklist. */
  transition: boolean;
  /** The plan itself. */
  manage: boolean;
};

export function taskPermissions(
  task: Pick<ScheduleTask, 'assignee_user_ids' | 'manager_user_ids'>,
  userId: string,
  isAdmin: boolean,
): TaskRights {
  const edit = isAdmin || (task.manager_user_ids?.includes(userId) ?? false);
  return { edit, transition: edit || taskAssignees(task).includes(userId), manage: isAdmin };
}

export const isTaskBlocked = (task: Pick<ScheduleTask, 'blocked_reason'>): boolean =>
  Boolean(task.blocked_reason?.trim());

export type TaskHealth = {
  total: number;
  completed: number;
  /** Whole percent, weighed by the estimates. */
  progress: number;
  overdue: number;
  dueWeek: number;
  blocked: number;
  unassigned: number;
  missingEstimate: number;
};

const hasEstimate = ({ estimated_hours: hours }: ScheduleTask) => Number(hours) > 0;

/** How the tasks stand. Days are the reader's own: what ends today is not late in any time zone. */
export function summarizeTaskHealth(
  tasks: readonly ScheduleTask[],
  columns: readonly WorkflowColumn[],
  now: Date = new Date(),
): TaskHealth {
  const today = toLocalDateKey(now);
  const weekEnd = toLocalDateKey(new Date(now.getFullYear(), now.getMonth(), now.getDate() + 7));
  const health = {
    total: tasks.length,
    completed: 0,
    progress: 0,
    overdue: 0,
    dueWeek: 0,
    blocked: 0,
    unassigned: 0,
    missingEstimate: 0,
  };
  let weights = 0;
  let weighedProgress = 0;
  for (const task of tasks) {
    const progress = taskProgress(task, columns);
    const weight = hasEstimate(task) ? Number(task.estimated_hours) : 1;
    weights += weight;
    weighedProgress += progress * weight;
    if (!hasEstimate(task)) health.missingEstimate += 1;
    if (progress === 100) {
      health.completed += 1;
      continue;
    }
    const end = parseLocalDate(task.end_at);
    const lastDay = end && toLocalDateKey(end);
    if (lastDay && lastDay < today) health.overdue += 1;
    if (lastDay && lastDay >= today && lastDay < weekEnd) health.dueWeek += 1;
    if (isTaskBlocked(task)) health.blocked += 1;
    if (taskAssignees(task).length === 0) health.unassigned += 1;
  }
  health.progress = weights > 0 ? Math.round(weighedProgress / weights) : 0;
  return health;
}
