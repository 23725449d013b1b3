import type { ScheduleTask } from '../../foundation/records/plan';
import { taskAssignees } from '../rules/taskRules';
import { scheduleCopy } from '../texts/planCopy.texts';

/** The assignees by name, or that there are none. */
export const taskPeople = (
  task: ScheduleTask,
  memberName: (userId: string) => string,
  language: string,
): string => taskAssignees(task).map(memberName).join(', ') || scheduleCopy(language).noAssignee;
