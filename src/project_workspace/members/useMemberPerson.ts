import { useWorkspace } from '../page/workspaceContext';

/** Who a member is. Somebody nobody knows more of than the id goes by a part of it. */
export function useMemberPerson(userId: string) {
  const { people, userId: ownId } = useWorkspace();
  const user = people.find(userId);
  return {
    name: user?.name || `User ${userId.slice(-6)}`,
    email: user?.email || userId,
    avatarUrl: user?.avatar_url,
    isSelf: userId === ownId,
    /** The name may still come. */
    isResolving: !user && people.isResolving,
  };
}
