import type { ScheduleTask } from '../../foundation/records/plan';
import type { MemberEntry } from '../widgets/memberEntry';
import { taskAssignees } from '../rules/taskRules';

type MemberWorkload = { member: MemberEntry; tasks: ScheduleTask[] };

/** The members who have tasks, with those tasks. */
export function workloadOf(
  tasks: readonly ScheduleTask[],
  members: readonly MemberEntry[],
): MemberWorkload[] {
  const tasksById = new Map<string, ScheduleTask[]>();
  for (const task of tasks) {
    for (const id of new Set(taskAssignees(task))) {
      const own = tasksById.get(id);
      if (own) own.push(task);
      else tasksById.set(id, [task]);
    }
  }
  return members.flatMap((member) => {
    const own = tasksById.get(member.user_id);
    return own ? [{ member, tasks: own }] : [];
  });
}
