/** A member as pickers and avatar rows show them. */
export type MemberEntry = {
  user_id: string;
  name: string;
  avatar_url?: string | null;
};
