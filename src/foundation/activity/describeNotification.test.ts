/*
 * Checks the finished sentences that describeNotification makes, mostly in English, with single
 * cases for Japanese and Vietnamese. The first table compares title and body for whole records,
 * the second fixes the project and looks at the body alone, and the third covers changes to a
 * member. The expected texts are written out in full, so a change of wording in a language table
 * has to be made here too.
 */
import { expect, it } from 'vitest';
import type { ActivityDetails, ActivityEvent } from '../records/activity';
import { describeNotification } from './describeNotification';

/**
 * The spaces around the name show that names are trimmed before they are joined.
 */
const lan = { name: ' Lan ', role: 'admin' };
const ken = { name: 'Ken', role: 'member' };

// The key toString exists on every plain object by inheritance, so it proves that only a table's
// own keys count as known. The names with braces and $& prove that a filled-in value is neither
// scanned for placeholders again nor read as a replacement pattern.
it.each<[string, ActivityEvent, string, string]>([
  [
    'names no project',
    { key: 'project_created' },
    'New project',
    'Project this project was created.',
  ],
  [
    'goes by the key before the type',
    { key: 'recording_deleted', type: 'project_created', project_name: 'Harbour' },
    'Meeting deleted',
    'Meeting meeting was deleted from project Harbour.',
  ],
  [
    'goes by the type alone',
    { type: 'project_deleted', data: { project_name: 'A' } },
    'Project deleted',
    'Project A was deleted.',
  ],
  [
    'shows the server texts of a new key',
    { key: 'moved', title: ' Moved ', body: 'To B' },
    'Moved',
    'To B',
  ],
  ['shows a new key itself', { key: 'toString' }, 'toString', ''],
  ['shows a word for nothing', {}, 'item', ''],
  [
    'fills hostile names in as they are',
    {
      key: 'project_member_added_team',
      data: { project_name: '$& {members}', members: [{ name: '{project}' }] },
    },
    'New project member',
    '{project} was added to project $& {members}.',
  ],
  [
    'leaves the place of a missing issue title empty',
    { key: 'project_issue_mention', data: { issue_number: 7, project_name: 'A' } },
    'You were mentioned in an issue',
    'Issue #7  in project A.',
  ],
])('%s', (_name, record, title, body) => {
  expect(describeNotification(record, 'en')).toEqual({ title, body });
});

// The role suffix follows the first member alone: Lan as admin and Ken as member give "as Admin",
// while a first member without a role gives no suffix, even though Ken has one.
it.each<[string, 'en' | 'ja' | 'vi', ActivityDetails, string]>([
  [
    'project_member_added',
    'en',
    { members: [lan, ken] },
    'Lan, Ken was added to project A as Admin.',
  ],
  [
    'project_member_added',
    'ja',
    { members: [lan] },
    'Lan がプロジェクト A に追加されました（役割: Admin）。',
  ],
  [
    'project_member_added',
    'en',
    { members: [{ name: 'Lan' }, ken] },
    'Lan, Ken was added to project A.',
  ],
  [
    'project_schedule_assigned',
    'vi',
    {},
    'Bạn được giao hoặc quản lý công việc mới trong dự án A.',
  ],
  [
    'project_schedule_handoff',
    'en',
    {},
    'The status or current receivers of task this task changed in project A.',
  ],
  [
    'project_contribution_commented',
    'en',
    { contribution_title: 'B' },
    'Contribution B has a new comment.',
  ],
  [
    'project_contribution_commented',
    'en',
    { contribution_title: 'B', comment_body: ' ok ' },
    'Contribution B has a new comment: " ok ".',
  ],
])('%s in %s', (key, language, data, body) => {
  // The project name comes after the spread, so it holds for each row whatever its data says.
  const record = { key, data: { ...data, project_name: 'A' } };
  expect(describeNotification(record, language).body).toBe(body);
});

// A missing old role counts as member, so a new role of member is no change. Tags are trimmed and
// blank ones dropped before the comparison, yet their order counts: UI, QA against QA, UI is
// reported.
it.each([
  [[], 'Project member information changed in A.'],
  [[{ name: 'Lan', new_role: 'member' }], 'Project member information changed in A.'],
  [
    [{ name: 'Lan', old_skill_tags: ['UI', 'QA'], new_skill_tags: ['QA', ' UI ', ''] }],
    'Lan skill tags changed from UI, QA to QA, UI.',
  ],
  [
    [{ old_role: 'guest', new_role: 'owner', old_skill_tags: ['QA'] }],
    'unknown role changed from guest to Owner. unknown skill tags changed from QA to empty.',
  ],
])('tells what changed about %j', (members, body) => {
  const record = { key: 'project_member_updated', data: { project_name: 'A', members } };
  expect(describeNotification(record, 'en').body).toBe(body);
});
