import type { UserSummary } from './account';
import type { RecordingStatus } from './recording';

export type MasterPagination = {
  /** Counted from 1. */
  page: number;
  page_size: number;
  total: number;
  total_pages: number;
};

/** One page of a list of the administrators' console. */
export type MasterListPage<Item> = { items: Item[]; pagination: MasterPagination };

/** An account as administrators see it. */
export type MasterUser = UserSummary & {
  is_admin: boolean;
  /** False for a new registration and for a locked account. */
  enabled: boolean;
  company_id: string | null;
  is_company_manager: boolean;
  created_at: string;
};

export type Company = {
  id: string;
  name: string;
  description: string | null;
  users_count: number;
  managers_count: number;
  created_at: string;
};

/** What a company used in one month. */
export type CompanyInvoice = {
  /** As "2025-03". */
  month: string;
  company_name?: string | null;
  total_seconds: number;
  meeting_count: number;
  project_count: number;
  daily_usage?: { date: string; meeting_count: number; total_seconds: number }[] | null;
};

/** What somebody asks the administrators for, such as a new password. */
export type AccessRequest = {
  id: string;
  name: string | null;
  email: string;
  type: string;
  status: 'pending' | 'approved' | 'rejected';
  created_at: string;
};

/** What became of an account or a project. */
export type MasterHistoryItem = {
  /** "user"; anything else is a project's. */
  type: string;
  id: string;
  title?: string | null;
  subtitle?: string | null;
  status?: string | null;
  created_at: string;
};

export type MasterDashboardSummary = {
  stats?: {
    users_total: number;
    users_pending_activation: number;
    users_enabled: number;
    projects_total: number;
  };
  pending_users: MasterUser[];
  history: MasterListPage<MasterHistoryItem>;
};

export type MasterProject = {
  id: string;
  name: string;
  description: string | null;
  owner_id: string;
  owner_name?: string | null;
  owner_email?: string | null;
  status?: string | null;
  deleted: boolean;
  members_count: number;
  created_at: string;
};

/** A meeting as administrators see it. */
export type MasterRecording = {
  id: string;
  project_id: string;
  name: string;
  status?: RecordingStatus | null;
  deleted: boolean;
  duration_seconds?: number | null;
  transcript_count: number;
  created_by?: string | null;
  created_by_name?: string | null;
  created_by_email?: string | null;
  created_at: string;
};
