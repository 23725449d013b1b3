/*
 * Runs requests against a test world to check who may change members and what a change leaves in
 * the history and in the notifications. Each test builds its own world, so changes don't carry
 * over from one to the other.
 */
import { expect, it } from 'vitest';
import type { Project } from '../../src/foundation/records/project.ts';
import { notifyKeys } from '../../src/project_workspace/settings/notifications/notifyKeys.ts';
import { testWorld } from '../testWorld.ts';

const owner = 'tom@brandt.example';
const admin = 'minh@velmio.example';
const member = 'yuki@velmio.example';
const switches = (isOn: boolean) => ({
  notify_config: notifyKeys.map((key) => ({ key, value: isOn })),
});

/** The list as the members tab sends it: without the time of joining. */
async function membersOf({ get }: Awaited<ReturnType<ReturnType<typeof testWorld>['visit']>>) {
  const { members = [] } = await get<Project>('');
  return members.map(({ user_id, role, skill_tags }) => ({ user_id, role, skill_tags }));
}

it('lets the owner decide on members, and admins on their skills', async () => {
  const { visit } = testWorld();
  const visits = {
    owner: await visit('harbour-logistics', owner),
    admin: await visit('harbour-logistics', admin),
    member: await visit('harbour-logistics', member),
  };
  const list = await membersOf(visits.owner);
  const lena = { user_id: 'lena', role: 'member', skill_tags: [] };
  const skilled = list.map((entry) => ({ ...entry, skill_tags: ['design', 'テスト'] }));
  // The order matters, since all attempts work on one project. The refused ones must leave the
  // list alone, and the last one builds on the skills that the admin has just stored. An added_at
  // is refused because the member schema is strict.
  const attempts: [keyof typeof visits, object[], number][] = [
    ['member', skilled, 403],
    ['admin', [...list, lena], 403],
    ['owner', list.slice(1), 422],
    ['owner', [...list, { ...lena, added_at: '2025-01-01' }], 422],
    ['admin', skilled, 200],
    ['owner', [...skilled, lena], 200],
  ];
  const answers = [];
  // Sent one after the other; in parallel, the final list would depend on which request came
  // first.
  for (const [who, members] of attempts)
    answers.push((await visits[who].request('PATCH', '', { members })).status);
  expect(answers).toEqual(attempts.map(([, , status]) => status));
  expect(await membersOf(visits.member)).toEqual([...skilled, lena]);
});

it('writes every change into the history, and tells only what the project wants told', async () => {
  const { call, signIn, visit } = testWorld();
  const { request, get } = await visit('harbour-logistics', owner);
  const partner = { name: 'Ana Reyes', email: 'ana@quay.example' };

  await request('PATCH', '', switches(false));
  expect((await request('POST', '/partners', partner)).status).toBe(201);
  await request('PATCH', '', switches(true));
  await request('PATCH', '', { meeting_context: { topic: 'Webinar', domain: null, note: null } });

  // The newest entry comes first, so the four keys read backwards: meeting context, switches on,
  // partner, switches off.
  const { items } = await get<{ items: { key: string }[] }>('/history?page=1&page_size=4');
  expect(items.map(({ key }) => key)).toEqual([
    'project_settings_updated',
    'project_notification_settings_updated',
    'project_settings_updated',
    'project_notification_settings_updated',
  ]);
  const { token } = await signIn(member);
  const bell = await (await call('GET', '/api/v1/notifications', { token })).json();
  // Four changes were written down, but two are told: turning the switches on, which is stored
  // before it is reported, and the meeting context after it.
  expect(bell).toMatchObject({ unread_count: 2 });
});
