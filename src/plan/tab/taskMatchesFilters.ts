import type { ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { isTaskBlocked, summarizeTaskHealth, taskAssignees } from '../rules/taskRules';
import type { TaskFilters } from '../state/ProjectPlan';
import { foldSearchText } from '../../foundation/text/foldSearchText';

const includesText = (text: string, keyword: string) =>
  foldSearchText(text).includes(foldSearchText(keyword));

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
