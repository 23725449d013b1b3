import { expect, it } from 'vitest';
import { ApiFailure } from '../../foundation/api/failures';
import type { Issue, IssueLabel } from '../../foundation/records/issue';
import { issueAttachmentProblem } from './attachments/attachmentRules';
import { catalogBodyOf, catalogFormOf } from './catalogs/catalogForm';
import { milestoneProgress, readDueDay, toggleCatalogSelection } from './catalogs/catalogRules';
import {
  buildIssueCommentPayload,
  type CommentComposerInput,
} from './conversation/buildIssueCommentPayload';
import { buildIssueQuery } from './list/issueFilters';
import { issueErrorMessage } from './texts/issueErrorMessage';

it.each([
  [409, 'attachment_invalid', 'This data has changed.'],
  [400, 'revision_conflict', 'This data has changed.'],
  [403, 'file_too_large', 'You do not have permission'],
  [404, '', 'no longer available'],
  [413, 'file_too_large', 'no larger than 20 MB'],
  [422, 'empty_file', 'no larger than 20 MB'],
  [422, 'attachment_invalid', 'file type or filename'],
  [422, 'title_required', 'Check the fields'],
  [500, '', 'Check your connection'],
  [undefined, '', 'Check your connection'],
])('words a refusal with %s "%s"', (status, code, words) => {
  const answer = status ? { status, data: { detail: { code } } } : undefined;
  expect(issueErrorMessage(new ApiFailure('', answer), 'en')).toContain(words);
});

it('builds the query of a list in one order, whatever the order of the filters', () => {
  expect(buildIssueQuery({}, -5)).toBe('state=open&sort=newest&offset=0&limit=25');
  expect(
    buildIssueQuery({ scope: 'created', q: 'a b&c', sort: 'activity', state: 'resolved' }, 50),
  ).toBe('state=resolved&sort=activity&offset=50&limit=25&q=a+b%26c&scope=created');
});

const issue = {
  revision: 4,
  can_handoff: true,
  assignee_user_ids: ['an', 'bo'],
  task_status_id: 'review',
  task_revision: 7,
} as Issue;
const nothing: CommentComposerInput = {
  body: '  ',
  mentions: [],
  statusId: 'review',
  assignees: ['bo', 'an', 'bo'],
  attachmentIds: [],
};
const comment = {
  body: '  ',
  mentioned_user_ids: [],
  expected_revision: 4,
  attachment_ids: [],
};

it.each([
  ['nothing new', {}, {}, null],
  ['a file alone', { attachmentIds: ['f'] }, {}, { ...comment, attachment_ids: ['f'] }],
  [
    'another step',
    { statusId: 'done' },
    {},
    { ...comment, status_id: 'done', expected_task_revision: 7 },
  ],
  ['fewer people', { assignees: ['an', 'an'] }, {}, { ...comment, assignee_user_ids: ['an'] }],
  [
    'a hand-off without the right to it',
    { body: 'Hi', statusId: 'done', assignees: ['an'] },
    { can_handoff: false },
    { ...comment, body: 'Hi' },
  ],
])('posts a comment with %s', (_name, input, fields, payload) => {
  expect(buildIssueCommentPayload({ ...issue, ...fields }, { ...nothing, ...input })).toEqual(
    payload,
  );
});

it.each([
  ['A.PDF', 20_971_520, null],
  ['A.PDF', 20_971_521, 'fileSize'],
  ['A.PDF', 0, 'fileSize'],
  ['x.tar.gz', 1, 'fileType'],
  ['x.', 1, 'fileType'],
])('judges the file %s of %i bytes', (name, size, problem) => {
  expect(issueAttachmentProblem({ name, size })).toBe(problem);
});

it.each([
  ['#1A2b3c', '#1A2b3c'],
  ['red', '#64748b'],
  [null, '#64748b'],
])('renames a label whose colour is %s', (color, sent) => {
  const label = { id: 'l', name: 'Crane', color, archived: false, revision: 1 } as IssueLabel;
  expect(catalogBodyOf('label', catalogFormOf(label))).toEqual({ name: 'Crane', color: sent });
});

it('counts and chooses entries of the catalogs', () => {
  const progress = (resolved: number, total: number) =>
    milestoneProgress({ resolved_count: resolved, total_count: total });
  expect([progress(1, 3), progress(2, 3), progress(0, 0)]).toEqual([33, 67, 0]);

  const [a, b] = ['a', 'b'].map((id) => ({ id, archived: false }));
  const old = { id: 'old', archived: true };
  expect(toggleCatalogSelection('milestone', ['a'], b!)).toEqual(['b']);
  expect(toggleCatalogSelection('label', ['a'], b!)).toEqual(['a', 'b']);
  expect(toggleCatalogSelection('label', ['a', 'b'], a!)).toEqual(['b']);
  expect(toggleCatalogSelection('label', ['a'], old)).toEqual(['a']);
  expect(toggleCatalogSelection('label', ['old'], old)).toEqual([]);
});

it.each([
  ['', null],
  ['2025-03-05', '2025-03-05T00:00:00Z'],
  ['2025-02-30', undefined],
  ['2025-2-3', undefined],
])('reads the target day "%s"', (typed, sent) => {
  expect(readDueDay(typed)).toBe(sent);
});
