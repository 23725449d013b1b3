import type { ScheduleTask } from '../../foundation/records/plan';
import type { MemberEntry } from '../widgets/memberEntry';
import { taskAssignees } from '../rules/taskRules';

type MemberWorkload = { member: MemberEntry; tasks: ScheduleTask[] };

/** The members who have tasks, with those tasks. */
export function workloadOf(
  tasks: readonly ScheduleTask[],
  members: readonly MemberEntry[],
): MemberWorkload[] {
  return members.flatMap((member) => {
    const own = tasks.filter((task) => taskAssignees(task).includes(member.user_id));
    return own.length > 0 ? [{ member, tasks: own }] : [];
  });
}
