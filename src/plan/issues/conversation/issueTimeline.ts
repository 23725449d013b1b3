import type { IssueActivity, IssueComment } from '../../../foundation/records/issue';

type TimelineEntry =
  | { kind: 'comment'; entry: IssueComment }
  | { kind: 'activity'; entry: IssueActivity };

const inOrder = ({ entry: one }: TimelineEntry, { entry: other }: TimelineEntry) => {
  // The server writes its times alike, so they compare as text.
  const [a, b] =
    one.created_at === other.created_at ? [one.id, other.id] : [one.created_at, other.created_at];
  return a < b ? -1 : Number(a > b);
};

/** What was said and done, the oldest first. A comment that is there needs no note that it was made. */
export function issueTimeline(
  comments: readonly IssueComment[],
  activity: readonly IssueActivity[],
): TimelineEntry[] {
  const ids = new Set(comments.map(({ id }) => id));
  const saysNothing = ({ type, comment_id: commentId, changes = {} }: IssueActivity) =>
    type === 'comment_created' &&
    ids.has(commentId ?? '') &&
    Object.keys(changes ?? {}).length === 0;
  return [
    ...comments.map((entry) => ({ kind: 'comment', entry }) as const),
    ...activity
      .filter((entry) => !saysNothing(entry))
      .map((entry) => ({ kind: 'activity', entry }) as const),
  ].toSorted(inOrder);
}
