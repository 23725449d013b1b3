export type ProjectRole = 'owner' | 'admin' | 'member';

export type ProjectMember = {
  user_id: string;
  role: ProjectRole;
  name?: string;
  avatar_url?: string | null;
  skill_tags?: string[];
  added_at?: string;
};

/** A project. Lists send some of the fields only; what a list adds stands at the end. */
export type Project = {
  id: string;
  name: string;
  description?: string | null;
  /** A `ProjectStatus`; older records may hold other words or nothing. */
  status?: string | null;
  /** A `ProjectCategory`; older records may hold other words or nothing. */
  workspace_category?: string | null;
  deadline_at?: string | null;
  created_at: string;
  updated_at?: string | null;
  owner_id: string;
  avatar_url?: string | null;
  parent_project_id?: string | null;
  members?: ProjectMember[];
  current_user_role?: ProjectRole | null;
  current_user_can_manage_members?: boolean;

  has_active_meeting?: boolean;
  subproject_count?: number;
  last_meeting_time?: string | null;
  meeting_count?: number;
};
