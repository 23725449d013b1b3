import type { Issue, IssueCatalogItem } from '../../foundation/records/issue';

/** What the plan tells the issues view. */
export type IssueViewLink = {
  initialIssueId: string;
  /** Raised whenever an issue is to be opened, so that the same one opens again. */
  openRequest: number;
  /** Issues that moves of tasks have made, the latest last. */
  issueChanges: readonly Issue[];
  /** Issues made the same way, of which only the id is known. */
  pendingIssueIds: readonly string[];
  /** Milestones and labels made while moving a task, the latest last. */
  catalogChanges: readonly IssueCatalogItem[];
};

export const noIssueLink: IssueViewLink = {
  initialIssueId: '',
  openRequest: 0,
  issueChanges: [],
  pendingIssueIds: [],
  catalogChanges: [],
};

/** Puts the record last, in place of what was known of it. */
export const putLast = <Item extends { id: string }>(
  items: readonly Item[],
  item: Item,
): Item[] => [...items.filter(({ id }) => id !== item.id), item];
