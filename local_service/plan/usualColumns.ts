import type { WorkflowColumn } from '../../src/foundation/records/plan.ts';

/** What a plan starts with, when nobody asked for other steps. */
export const usualColumns = ([
  todo,
  inProgress,
  review,
  done,
]: readonly string[]): WorkflowColumn[] =>
  (
    [
      ['todo', todo, 'slate'],
      ['in_progress', inProgress, 'blue'],
      ['review', review, 'violet'],
      ['done', done, 'green'],
    ] as const
  ).map(([kind, title = kind, color], index) => ({
    id: kind,
    title,
    color,
    sort_order: index,
    kind,
    create_issue: kind === 'review',
    issue_only_transition: false,
    required: false,
    required_for_status_ids: [],
  }));
