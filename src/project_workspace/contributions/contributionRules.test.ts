import { expect, it } from 'vitest';
import type { Contribution, ContributionStatus } from '../../foundation/records/contribution';
import { composeContributionBody, sortPickedFiles } from './contributionDraft';
import {
  contributionActions,
  contributionCreatorOptions,
  type ContributionFilters,
  contributionStatusCounts,
  visibleContributions,
} from './contributionRules';
import { firstView, followSelection, turnToPage } from './contributionsView';

const contribution = (id: string, fields: Partial<Contribution> = {}): Contribution => ({
  id,
  title: `Title ${id}`,
  body: '',
  status: 'open',
  created_by: 'u1',
  created_at: '2025-03-01T10:00:00Z',
  updated_at: '2025-03-01T10:00:00Z',
  comment_count: 0,
  attachment_count: 0,
  ...fields,
});

const filed = [
  contribution('a', { created_by_name: 'Émile', updated_at: '2025-03-02T08:00:00+09:00' }),
  contribution('b', {
    created_by: 'u2',
    created_by_name: 'Zoe',
    updated_at: '2025-03-02T00:00:00',
  }),
  contribution('c', { body: 'night', created_by_email: 'ana@x.example', comment_count: 4 }),
  contribution('d', { status: 'approved', created_by: 'u3', created_by_name: 'Eva' }),
  contribution('e', { status: 'rejected', created_at: '2025-03-05T10:00:00Z' }),
  contribution('f', { status: 'merged' as ContributionStatus }),
];

it('counts every known status, and nobody twice among the creators', () => {
  expect(contributionStatusCounts(filed)).toEqual({ open: 3, handled: 2, closed: 0 });
  expect(contributionCreatorOptions(filed.slice(0, 4), 'en-US')).toEqual([
    { value: 'u1', label: 'ana@x.example' },
    { value: 'u3', label: 'Eva' },
    { value: 'u2', label: 'Zoe' },
  ]);
});

it.each<[string, Partial<ContributionFilters>, string]>([
  ['the latest first, whatever their time zones', {}, 'bac'],
  ['the most discussed first', { sort: 'comments_desc' }, 'cab'],
  ['the newest first', { statusTab: 'handled', sort: 'created_desc' }, 'ed'],
  ['one creator', { creatorFilter: 'u2' }, 'b'],
  ['what is found across two fields', { search: ' NIGHT  ana' }, 'c'],
  ['nothing', { search: 'night', statusTab: 'closed' }, ''],
])('shows %s', (_what, filters, expected) => {
  const visible = visibleContributions(filed, { ...firstView, ...filters });
  expect(visible.map(({ id }) => id).join('')).toBe(expected);
});

const places = 'abcdefghijk'.split('');
const listed = (ids: string[]) => ({ visible: ids.map((id) => contribution(id)), pageSize: 10 });

it.each<[string, string[], { page: number; selectedId: string }, [number, string]]>([
  ['selects the first one', places, { page: 1, selectedId: '' }, [1, 'a']],
  ['follows what is read to its new page', places, { page: 1, selectedId: 'k' }, [2, 'k']],
  ['leaves a page that is gone', places.slice(0, 10), { page: 2, selectedId: 'k' }, [1, 'a']],
  ['stays on the page that something left', places, { page: 2, selectedId: 'x' }, [2, 'k']],
  ['selects nothing in an empty list', [], { page: 2, selectedId: 'k' }, [1, '']],
])('when the list changes it %s', (_what, ids, view, [page, selectedId]) => {
  const settled = followSelection({ ...firstView, ...view }, listed(ids));
  expect(settled).toMatchObject({ page, selectedId });
  expect(followSelection(settled, listed(ids))).toBe(settled);
});

it('selects the first one of a page that the user turns to, unless the selected one is there', () => {
  const view = { ...firstView, selectedId: 'c' };
  expect(turnToPage(view, 2, listed(places))).toMatchObject({ page: 2, selectedId: 'k' });
  expect(turnToPage(view, 1, listed(places))).toBe(view);
});

it.each<[ContributionStatus, string, string, string]>([
  ['open', 'approve reject close', 'close', ''],
  ['approved', 'cancelApproval close', 'close', ''],
  ['rejected', 'approve close', 'close', ''],
  ['closed', 'approve reject reopen', 'reopen', ''],
])('offers for "%s" to admins: %s; its creator: %s; others: %s', (status, ...expected) => {
  const readers = [
    { userId: 'admin', isOwnerOrAdmin: true },
    { userId: 'u1', isOwnerOrAdmin: false },
    { userId: 'u2', isOwnerOrAdmin: false },
  ];
  const offered = readers.map((reader) =>
    contributionActions(contribution('a', { status }), reader),
  );
  expect(offered.map((actions) => actions.join(' '))).toEqual(expected);
});

it('writes the expected result under a heading of its own, in the language of the writer', () => {
  expect(composeContributionBody('It is dark.', '', 'en')).toBe('It is dark.');
  expect(composeContributionBody('暗い。', '明るい。', 'ja')).toBe(
    '## 詳細説明\n暗い。\n\n## 期待する結果\n明るい。',
  );
});

it('takes the files that documents take', () => {
  const files = ['a.txt', 'b.gif', 'README', '.env'].map((name) => ({ name }));
  const { taken, refused } = sortPickedFiles(files);
  expect([taken, refused]).toEqual([
    [{ name: 'a.txt' }, { name: '.env' }],
    [{ name: 'b.gif' }, { name: 'README' }],
  ]);
});
