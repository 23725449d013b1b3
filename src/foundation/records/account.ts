/** The signed-in user, as the server sends it and as it is stored on the device. */
export type UserAccount = {
  id: string;
  name: string;
  email: string;
  /** An address, or a path on the backend. */
  avatar_url: string | null;
  is_admin: boolean;
  company_id: string | null;
  created_at: string;
  /** The saved arrangement of the meeting dock; carried unread. */
  recording_dock_layout: unknown;
  /** The saved transcript text styles; carried unread. */
  ui_style: unknown;
};

/** The answer that opens or renews a session. */
export type SessionGrant = {
  access_token: string;
  refresh_token?: string;
  user: UserAccount;
  force_change_password?: boolean;
};

/** What other people see of a user. */
export type UserSummary = {
  id: string;
  name: string;
  email: string;
  avatar_url: string | null;
};

/** What a user's profile tells those who may open it. */
export type MemberProfile = {
  id: string;
  name: string;
  email: string;
  company_name?: string;
  avatar_url?: string | null;
};
