import type {
  Issue,
  IssueActivity,
  IssueAttachment,
  IssueComment,
  IssueLabel,
  IssueMilestone,
} from '../../src/foundation/records/issue.ts';
import type {
  Schedule,
  ScheduleProposal,
  ScheduleTask,
  TaskActivity,
  TaskComment,
} from '../../src/foundation/records/plan.ts';

export type StoredTask = Omit<ScheduleTask, 'revision'> &
  Required<Pick<ScheduleTask, UserList | 'dependency_task_ids'>> & {
    revision: number;
    /** The latest first, as the two lists are sent. */
    comments: TaskComment[];
    activity: TaskActivity[];
  };

type UserList = 'assignee_user_ids' | 'manager_user_ids' | 'supporter_user_ids';

/** A proposal fits as long as its task is as it was. */
export type StoredProposal = ScheduleProposal & { taskRevision: number | null };

export type StoredSchedule = Omit<Schedule, 'tasks' | 'task_count' | 'revision'> & {
  revision: number;
  tasks: StoredTask[];
  /** The latest first. */
  proposals: StoredProposal[];
};

export type StoredIssueFile = IssueAttachment & {
  bytes: Uint8Array<ArrayBuffer>;
  /** Chosen for a comment that nobody has posted yet. */
  isStaged: boolean;
};

/** What a reader may do with an issue, and how its task stands, is worked out for each of them. */
export type StoredIssue = Omit<
  Issue,
  | 'comment_count'
  | 'participant_user_ids'
  | 'mentioned_by_me'
  | `can_${string}`
  | 'task_status_id'
  | 'task_revision'
  | 'workflow_columns'
  | 'assignee_user_ids'
  | 'label_ids'
> & {
  assignee_user_ids: string[];
  label_ids: string[];
  /** The oldest first, as they are sent. */
  comments: IssueComment[];
  /** The latest first, as it is sent. */
  activity: IssueActivity[];
  files: StoredIssueFile[];
};

export type StoredMilestone = Omit<IssueMilestone, 'total_count' | 'resolved_count'>;

/** All that a project has planned and discussed. */
export type PlanShelf = {
  /** The latest first. */
  schedules: StoredSchedule[];
  /** The latest first. */
  issues: StoredIssue[];
  milestones: StoredMilestone[];
  labels: IssueLabel[];
  /** What was answered to each write that named itself, for when it comes again. */
  answers: Map<string, { write: string; status: number; body: string }>;
  /** The next move of a task names its new issue, but doesn't bring it. */
  holdsNextIssue: boolean;
};
