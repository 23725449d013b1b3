import { usePlan } from '../../state/PlanContext';

/** Names the people of a task; whoever has left the project stands there by id. */
export function useMemberNames(): (userId: string) => string {
  const { members } = usePlan();
  return (userId) => members.find((member) => member.user_id === userId)?.name ?? userId;
}
