import type { MemberEntry } from '../../widgets/memberEntry';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';

/** Finds the people of an issue; of those who have left the project nobody knows the name. */
export function usePerson(): (userId: string) => MemberEntry {
  const { members, language } = usePlan();
  return (userId) =>
    members.find(({ user_id: id }) => id === userId) ?? {
      user_id: userId,
      name: issueText(language).inactive,
    };
}
