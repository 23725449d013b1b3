/*
 * Decides what a list of contributions shows and what a reader may do with one of them, as
 * functions that leave their input untouched. The status-to-tab table feeds both the counts and
 * the visible list, so a tab's number agrees with its list while no search or creator narrows it.
 * The creator options and the creator filter also belong together: an option's value comes from
 * one of the three author fields that the filter compares it with.
 */
import { parseServerTime } from '../../foundation/format/dates';
import type {
  Contribution,
  ContributionComment,
  ContributionStatus,
} from '../../foundation/records/contribution';
import type { Hue } from '../../foundation/widgets/hue';
import { foldSearchText } from '../../foundation/text/foldSearchText';

type Authored = Pick<Contribution, 'created_by' | 'created_by_name' | 'created_by_email'>;

/**
 * Uses "||" rather than "??", so an empty name falls through to the email and then to the id.
 */
export const contributionAuthorName = (record: Authored): string =>
  record.created_by_name || record.created_by_email || record.created_by || '';

/**
 * An id ending in "9f3c" gives "#9F3C". Two ids may share an ending, so this is for display, not
 * for lookup.
 */
export const contributionShortId = (id: string): string => `#${id.slice(-4).toUpperCase()}`;

export const contributionHues = {
  open: 'blue',
  approved: 'green',
  rejected: 'red',
  closed: 'slate',
} satisfies Record<ContributionStatus, Hue>;

export type ContributionStatusTab = 'open' | 'handled' | 'closed';

/** A status that a newer server may know stands under no tab. */
export const tabsByStatus: Partial<Record<string, ContributionStatusTab>> = {
  open: 'open',
  approved: 'handled',
  rejected: 'handled',
  closed: 'closed',
} satisfies Record<ContributionStatus, ContributionStatusTab>;

export function contributionStatusCounts(
  contributions: readonly Contribution[],
): Record<ContributionStatusTab, number> {
  const counts = { open: 0, handled: 0, closed: 0 };
  for (const { status } of contributions) {
    // An unlisted status yields undefined and is counted nowhere, so the three counts can add up
    // to less than the list's length.
    const tab = tabsByStatus[status];
    if (tab) counts[tab]++;
  }
  return counts;
}

/** Everybody who filed something, in the order of their names. */
export function contributionCreatorOptions(
  contributions: readonly Contribution[],
  locale: string,
): { value: string; label: string }[] {
  // One entry per person: if "u1" is "Ann" in one record and "Anna" in a later one, the later
  // label wins.
  const labels = new Map(
    contributions.map((contribution) => [
      contribution.created_by ||
        contribution.created_by_email ||
        contribution.created_by_name ||
        '',
      contributionAuthorName(contribution),
    ]),
  );
  // Records without any author field share the empty key, which is no choice to offer.
  labels.delete('');
  const { compare } = new Intl.Collator(locale);
  return Array.from(labels, ([value, label]) => ({ value, label })).toSorted((one, other) =>
    compare(one.label, other.label),
  );
}

export type ContributionSort = 'updated_desc' | 'created_desc' | 'comments_desc';

export type ContributionFilters = {
  statusTab: ContributionStatusTab;
  search: string;
  /** "all", or one of `contributionCreatorOptions`. */
  creatorFilter: string;
  sort: ContributionSort;
};

/**
 * A time that cannot be parsed counts as 0 and so sinks below the newer ones.
 */
const timeOf = (timestamp: string) => parseServerTime(timestamp)?.getTime() ?? 0;

const ranks = {
  updated_desc: ({ updated_at }) => timeOf(updated_at),
  created_desc: ({ created_at }) => timeOf(created_at),
  comments_desc: ({ comment_count }) => comment_count,
} satisfies Record<ContributionSort, (contribution: Contribution) => number>;

export function visibleContributions(
  contributions: readonly Contribution[],
  { statusTab, search, creatorFilter, sort }: ContributionFilters,
): Contribution[] {
  // An empty search text is contained in every text, so it filters nothing out.
  const wanted = foldSearchText(search).trim();
  return contributions
    .filter((contribution) => {
      const { status, title, body, created_by, created_by_email, created_by_name } = contribution;
      // Joined with a space, the fields form one text: a search may run from the end of the title
      // into the body.
      const texts = [title, body, created_by_name ?? '', created_by_email ?? ''];
      return (
        tabsByStatus[status] === statusTab &&
        (creatorFilter === 'all' ||
          [created_by, created_by_email, created_by_name].includes(creatorFilter)) &&
        foldSearchText(texts.join(' ')).includes(wanted)
      );
    })
    .map((contribution) => ({ contribution, rank: ranks[sort](contribution) }))
    .toSorted((one, other) => other.rank - one.rank)
    .map(({ contribution }) => contribution);
}

type Reader = { userId: string; isOwnerOrAdmin: boolean };

export type ContributionAction = 'approve' | 'cancelApproval' | 'reject' | 'close' | 'reopen';

/** What the reader may do with a contribution, in the order of the buttons. */
export function contributionActions(
  { status, created_by }: Contribution,
  { userId, isOwnerOrAdmin }: Reader,
): ContributionAction[] {
  const actions: ContributionAction[] = [];
  // For an owner or admin, "open" gives approve, reject, close; "approved" gives cancelApproval,
  // close; "rejected" gives approve, close; "closed" gives approve, reject, reopen. A creator
  // without that role gets just the last of each.
  if (isOwnerOrAdmin) actions.push(status === 'approved' ? 'cancelApproval' : 'approve');
  if (isOwnerOrAdmin && (status === 'open' || status === 'closed')) actions.push('reject');
  if (isOwnerOrAdmin || created_by === userId)
    actions.push(status === 'closed' ? 'reopen' : 'close');
  return actions;
}

/** What was said about an approved contribution stays. */
export const canDeleteComment = (
  comment: ContributionComment,
  { status }: Contribution,
  { userId, isOwnerOrAdmin }: Reader,
): boolean => status !== 'approved' && (isOwnerOrAdmin || comment.created_by === userId);
