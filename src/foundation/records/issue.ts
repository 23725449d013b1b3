import type { FieldChange, Schedule, TaskActivity, WorkflowColumn } from './plan';

/** What goes wrong in a project, and what is said about it. */

export type IssueState = 'open' | 'resolved';

export type IssueType = 'bug' | 'testing' | 'question' | 'support';

export type Issue = {
  id: string;
  project_id: string;
  /** Within the project. */
  number: number;
  title: string;
  body?: string | null;
  state: IssueState;
  issue_type: IssueType;
  assignee_user_ids: string[] | null;
  milestone_id?: string | null;
  label_ids: string[] | null;
  /** The task it belongs to and that task's plan: both or neither. */
  task_id?: string | null;
  schedule_id?: string | null;
  created_by: string;
  created_at: string;
  updated_at: string;
  revision: number;
  comment_count: number;
  participant_user_ids: string[] | null;
  mentioned_by_me: boolean;
  can_edit: boolean;
  can_close: boolean;
  /** May change status and assignees of the task by a comment. */
  can_handoff: boolean;
  task_status_id?: string | null;
  task_revision?: number | null;
  workflow_columns?: WorkflowColumn[];
  source_transition?: IssueSourceTransition | null;
  /** "transition" when the move of a task made it. */
  origin?: string | null;
};

/** The move of the task that made the issue. */
export type IssueSourceTransition = TaskActivity;

export type IssueListPage = {
  items: Issue[];
  total: number;
  /** These two ignore the filter by state. */
  open_count: number;
  resolved_count: number;
};

export type IssueComment = {
  id: string;
  body: string | null;
  mentioned_user_ids: string[] | null;
  created_by: string;
  created_at: string;
  deleted: boolean;
  revision: number;
};

export type IssueActivity = {
  id: string;
  type: string;
  actor_id: string;
  created_at: string;
  changes?: FieldChange;
  note?: string | null;
  comment_id?: string | null;
};

export type IssueAttachment = {
  id: string;
  filename: string;
  size: number;
  content_type: string;
  created_by: string;
  /** Missing for the files of the issue itself. */
  comment_id?: string | null;
};

/** The answer to a comment, with all that it changed. */
export type IssueCommentResult = IssueComment & {
  activity?: IssueActivity[];
  issue?: Issue;
  attachments?: IssueAttachment[];
  schedule?: Schedule;
};

/** Known by its `description`, which a label never has. */
export type IssueMilestone = {
  id: string;
  name: string;
  description: string | null;
  /** Its first ten characters are the day. */
  due_at: string | null;
  archived: boolean;
  revision: number;
  total_count: number;
  resolved_count: number;
};

/** Known by its `color`, which a milestone never has. */
export type IssueLabel = {
  id: string;
  name: string;
  color: string;
  archived: boolean;
  revision: number;
};

export type IssueCatalogItem = IssueMilestone | IssueLabel;
