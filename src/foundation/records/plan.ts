/** The project's plan. Every write of it answers the whole version. */

export type WorkflowColumnKind = 'todo' | 'in_progress' | 'review' | 'done';

/** A step that tasks go through. */
export type WorkflowColumn = {
  id: string;
  title: string;
  color?: string | null;
  sort_order?: number;
  /** Missing in older plans, where the id tells. */
  kind?: WorkflowColumnKind | null;
  /** A task that enters gets an issue. */
  create_issue?: boolean | null;
  /** What `create_issue` was called before. */
  require_note?: boolean | null;
  /** A task leaves only by a comment on its issue. */
  issue_only_transition?: boolean;
  /** The columns in `required_for_status_ids` are entered from this one only. */
  required?: boolean;
  required_for_status_ids?: string[];
};

export type TaskPriority = 'low' | 'normal' | 'high' | 'urgent';

export type TaskChecklistItem = { id: string; text: string; done: boolean };

/** What was planned when the baseline was locked. */
export type TaskBaseline = { start_at?: string; end_at?: string; estimated_hours?: number };

export type ScheduleTask = {
  id: string;
  schedule_id: string;
  wbs_code?: string | null;
  title: string;
  description?: string | null;
  /** A calendar day: only the first ten characters count. */
  start_at?: string | null;
  end_at?: string | null;
  estimated_hours?: number | null;
  status_id: string;
  assignee_user_ids?: string[];
  manager_user_ids?: string[];
  supporter_user_ids?: string[];
  priority?: TaskPriority | null;
  required_skill_tags?: string[];
  dependency_task_ids?: string[];
  progress?: number | null;
  /** Before the task was done. */
  previous_progress?: number | null;
  blocked_reason?: string | null;
  checklist?: TaskChecklistItem[];
  baseline?: TaskBaseline | null;
  added_after_baseline?: boolean;
  /** Moments, unlike the planned days. */
  actual_start_at?: string | null;
  actual_end_at?: string | null;
  revision?: number;
  parent_id?: string | null;
  sort_order?: number;
};

/** One version of the plan. */
export type Schedule = {
  id: string;
  title: string;
  version: number;
  is_active: boolean;
  start_at: string;
  end_at: string;
  revision?: number;
  baseline_at?: string | null;
  workflow_columns: WorkflowColumn[];
  tasks: ScheduleTask[];
  gaps: string[] | null;
  risks: string[] | null;
  task_count: number;
  updated_at: string;
};

/** Field by field, what stood there before and after. */
export type FieldChange = Record<string, { before?: unknown; after?: unknown }>;

export type TaskComment = {
  id: string;
  body: string | null;
  mentioned_user_ids?: string[] | null;
  created_by: string;
  created_at: string;
  deleted: boolean;
};

export type TaskActivity = {
  id: string;
  /** "created", "transition" or another word for an update. */
  type: string;
  actor_id: string;
  created_at: string;
  note?: string | null;
  changes?: FieldChange;
  assignee_user_ids?: string[];
  /** What older records hold in place of `assignee_user_ids`. */
  current_assignee_user_ids?: string[];
  supporter_user_ids?: string[];
};

export type ProposalSource = {
  source_type: 'recording' | 'document';
  source_id: string;
  label: string;
  excerpt: string;
};

/** A change to the plan that new documents and meetings call for. */
export type ScheduleProposal = {
  id: string;
  /** Without one it is a new task. */
  task_id?: string | null;
  status: 'pending' | 'applied' | 'dismissed';
  reason: string;
  changes: FieldChange;
  sources: ProposalSource[];
};
