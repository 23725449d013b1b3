import type { IssueType } from '../../../src/foundation/records/issue.ts';
import type { TaskPriority, WorkflowColumn } from '../../../src/foundation/records/plan.ts';

/** Days count from today. People are person ids with blanks between them. */

export type TaskSeed = [
  title: string,
  firstDay: number,
  lastDay: number,
  columnId: string,
  assignees: string,
  hours: number,
  more?: {
    text?: string;
    progress?: number;
    priority?: TaskPriority;
    managers?: string;
    supporters?: string;
    skills?: string;
    blocked?: string;
    /** The codes of related tasks. */
    see?: string;
    checklist?: [text: string, done: boolean][];
    /** How many days later it ends than the baseline has it; null when it came after it. */
    late?: number | null;
    comments?: [by: string, daysAgo: number, text: string][];
  },
];

export type PlanSeed = {
  title: string;
  firstDay: number;
  lastDay: number;
  columns: WorkflowColumn[];
  phases: { title: string; lead: string; tasks: TaskSeed[] }[];
  /** Days since the baseline was locked, if it was. */
  baselineDaysAgo?: number;
  gaps: string[];
  risks: string[];
  proposals?: ProposalSeed[];
};

export type ProposalSeed = {
  /** The code of its task; without one it is a new one. */
  code?: string;
  status: 'pending' | 'applied' | 'dismissed';
  reason: string;
  changes: Record<string, [before: unknown, after: unknown]>;
  /** The document's name and what it says. */
  source: [name: string, excerpt: string];
};

export type IssueSeed = [
  daysAgo: number,
  author: string,
  type: IssueType,
  title: string,
  more?: {
    text?: string;
    to?: string;
    /** Names of labels, with commas between them. */
    labels?: string;
    milestone?: string;
    /** Days since it was closed. */
    closed?: number;
    /** The code of its task; with `isMove`, the task's last move made the issue. */
    code?: string;
    isMove?: boolean;
    comments?: [by: string, daysAgo: number, text: string, mentioned?: string][];
    files?: [name: string, text: string][];
  },
];

export type IssuesSeed = {
  labels: [name: string, color: string, isArchived?: boolean][];
  milestones: [name: string, dueIn: number | null, description?: string, isArchived?: boolean][];
  /** The latest first. */
  issues: IssueSeed[];
  /** The number of the oldest one, when others were deleted before it. */
  firstNumber?: number;
};
