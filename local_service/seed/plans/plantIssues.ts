/*
 * Turns a project's short issue tuples into stored records. The label and milestone catalogues
 * come first, then each seed is resolved against them and against the schedule handed in, so that
 * names and task codes become ids. Times in the seeds are counted in days before now. The schedule
 * must be planted beforehand, because an issue that came from a task's move shares that task's
 * activity entry and changes its time in place.
 */
import type { IssueActivity, IssueComment } from '../../../src/foundation/records/issue.ts';
import { dayAfter } from '../../plan/planDays.ts';
import type {
  PlanShelf,
  StoredIssue,
  StoredIssueFile,
  StoredSchedule,
} from '../../plan/planRecords.ts';
import type { StoredProject } from '../../records.ts';
import { daysAgo } from '../../serverTime.ts';
import { sampleFile } from '../holdings/sampleFile.ts';
import { wordsIn } from './plantSchedule.ts';
import type { IssueSeed, IssuesSeed } from './PlanSeed.ts';

type Planted = Pick<PlanShelf, 'issues' | 'milestones' | 'labels'>;

export function plantIssues(
  { labels, milestones, issues, firstNumber = 1 }: IssuesSeed,
  { id: projectId }: StoredProject,
  schedule: StoredSchedule | undefined,
): Planted {
  // Ids come from a row's position, so moving a label or milestone within the seed gives it
  // another id.
  const catalogs = {
    labels: labels.map(([name, color, archived = false], index) => ({
      id: `${projectId}-label-${index + 1}`,
      name,
      color,
      archived,
      revision: 1,
    })),
    milestones: milestones.map(([name, dueIn, description = null, archived = false], index) => ({
      id: `${projectId}-milestone-${index + 1}`,
      name,
      description,
      due_at: dueIn === null ? null : `${dayAfter(dueIn)}T00:00:00Z`,
      archived,
      revision: 1,
    })),
  };
  const planted = issues.map((seed, index) => {
    // Seeds run from the newest issue to the oldest, so the numbers count down. The online shop
    // starts at 11 with four issues: index 0 gets 11 + 4 - 1 - 0 = 14, index 3 gets 11.
    const number = firstNumber + issues.length - 1 - index;
    return plantIssue(seed, { projectId, number, schedule, ...catalogs });
  });
  return { ...catalogs, issues: planted };
}

type Place = Omit<Planted, 'issues'> & {
  projectId: string;
  number: number;
  schedule: StoredSchedule | undefined;
};

function plantIssue(
  [day, author, type, title, more = {}]: IssueSeed,
  { projectId, number, schedule, labels, milestones }: Place,
): StoredIssue {
  const id = `${projectId}-issue-${number}`;
  // Stays undefined without a schedule or a matching code; task_id and schedule_id are then both
  // null.
  const task = schedule?.tasks.find(({ wbs_code: code }) => code === more.code);
  const comments = (more.comments ?? []).map(
    ([by, since, body, mentioned], index): IssueComment => ({
      id: `${id}-comment-${index + 1}`,
      body,
      mentioned_user_ids: wordsIn(mentioned),
      created_by: by,
      created_at: daysAgo(since),
      deleted: false,
      revision: 1,
    }),
  );
  // This is the task's own newest entry, not a copy, so the new time shows in the schedule as well
  // as in source_transition.
  const move = more.isMove ? task?.activity[0] : undefined;
  // It was made at that moment.
  if (move) move.created_at = daysAgo(day);
  // Split at comma and space, so a label's name may hold spaces. The ids come out in catalogue
  // order, and a name that the catalogue lacks is dropped.
  const wantedLabels = more.labels?.split(', ') ?? [];
  // Compared with undefined so that 0 days ago still counts as closed. State, updated_at and
  // revision follow from it: one comment and a closing make revision 1 + 1 + 1 = 3.
  const closed = more.closed === undefined ? null : daysAgo(more.closed);
  return {
    id,
    project_id: projectId,
    number,
    title,
    body: more.text ?? '',
    state: closed ? 'resolved' : 'open',
    issue_type: type,
    assignee_user_ids: wordsIn(more.to),
    milestone_id: milestones.find(({ name }) => name === more.milestone)?.id ?? null,
    label_ids: labels.filter(({ name }) => wantedLabels.includes(name)).map((label) => label.id),
    task_id: task?.id ?? null,
    schedule_id: task?.schedule_id ?? null,
    created_by: author,
    created_at: daysAgo(day),
    updated_at: closed ?? comments.at(-1)?.created_at ?? daysAgo(day),
    revision: 1 + comments.length + (closed ? 1 : 0),
    source_transition: move ?? null,
    origin: more.isMove ? 'transition' : 'manual',
    comments,
    activity: plantActivity(id, { author, createdAt: daysAgo(day), closed, comments }),
    files: (more.files ?? []).map(([name, text], index) =>
      plantFile(`${id}-file-${index + 1}`, author, name, text),
    ),
  };
}

type Past = {
  author: string;
  createdAt: string;
  closed: string | null;
  comments: IssueComment[];
};

/** The latest first. */
function plantActivity(id: string, { author, createdAt, closed, comments }: Past): IssueActivity[] {
  const created = { id: `${id}-created`, type: 'created', actor_id: author, created_at: createdAt };
  // Comments are seeded oldest first. toReversed makes a new array, so the issue's own list keeps
  // its order.
  const said = comments.toReversed().map((comment) => ({
    id: `${comment.id}-created`,
    type: 'comment_created',
    actor_id: comment.created_by,
    created_at: comment.created_at,
    comment_id: comment.id,
  }));
  const resolved = {
    id: `${id}-closed`,
    type: 'updated',
    actor_id: author,
    created_at: closed ?? '',
    changes: { state: { before: 'open', after: 'resolved' } },
  };
  // The closing goes on top without a look at the times, so a seed should not date a comment after
  // it.
  return [...(closed ? [resolved] : []), ...said, created];
}

function plantFile(id: string, author: string, name: string, text: string): StoredIssueFile {
  const { mime, bytes } = sampleFile(name, text);
  return {
    id,
    filename: name,
    size: bytes.length,
    content_type: mime,
    created_by: author,
    comment_id: null,
    bytes,
    isStaged: false,
  };
}
