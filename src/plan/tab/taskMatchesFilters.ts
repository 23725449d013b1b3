import type { ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { isTaskBlocked, summarizeTaskHealth, taskAssignees } from '../rules/taskRules';
import type { TaskFilters } from '../state/ProjectPlan';
import { foldSearchText } from '../../foundation/text/foldSearchText';
import type { MemberEntry } from '../widgets/memberEntry';

const includesText = (text: string, keyword: string) =>
  foldSearchText(text).includes(foldSearchText(keyword));

/**
 * Without the choices that can't be seen: a column that the shown version lacks, or somebody who has
 * left. They would hide tasks, and say "All".
 */
export function filtersInSight(
  filters: TaskFilters,
  columns: readonly WorkflowColumn[],
  members: readonly MemberEntry[],
): TaskFilters {
  const isMember = (id?: string) => members.some((member) => member.user_id === id);
  return {
    ...filters,
    status: columns.some(({ id }) => id === filters.status) ? filters.status : '',
    owner: isMember(filters.owner) ? filters.owner : '',
    manager: isMember(filters.manager) ? filters.manager : '',
  };
}

/** Whether a task passes every filter that is set. */
export function taskMatchesFilters(
  task: ScheduleTask,
  filters: TaskFilters,
  userId: string,
  columns: readonly WorkflowColumn[],
  now: Date = new Date(),
): boolean {
  const { keyword, mine, owner, manager, status, priority } = filters;
  const assignees = taskAssignees(task);
  const managers = task.manager_user_ids ?? [];
  const words = `${task.wbs_code ?? ''} ${task.title} ${task.description ?? ''}`;
  if (keyword && !includesText(words, keyword)) return false;
  if (owner && !assignees.includes(owner)) return false;
  if (manager && !managers.includes(manager)) return false;
  if (status && task.status_id !== status) return false;
  if (priority && (task.priority ?? 'normal') !== priority) return false;
  if (mine && !(mine === 'owner' ? assignees : managers).includes(userId)) return false;
  if (filters.blocked && !isTaskBlocked(task)) return false;
  if (filters.unassigned && assignees.length > 0) return false;
  if (!filters.overdue && !filters.dueWeek) return true;
  const health = summarizeTaskHealth([task], columns, now);
  return (!filters.overdue || health.overdue > 0) && (!filters.dueWeek || health.dueWeek > 0);
}
