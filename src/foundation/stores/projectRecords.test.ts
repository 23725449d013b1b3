import 'fake-indexeddb/auto';
import { afterEach, expect, it, vi } from 'vitest';
import { fakeBackend } from '../../../tests/fakeBackend';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';
import type { Project } from '../records/project';
import type { Recording } from '../records/recording';

const backend = fakeBackend();
afterEach(endFakePhone);

/** The backend's own record, which colleagues may change at any moment. */
let stored: Project;

async function openProject() {
  stored = {
    id: 'p',
    name: 'Harbour',
    owner_id: 'tom',
    created_at: '2024-03-05T14:07:09Z',
    members: [{ user_id: 'tom', role: 'owner', added_at: '2024-03-05T14:07:09Z' }],
  };
  backend.reply = ({ method, body }) => {
    if (method === 'PATCH') stored = { ...stored, ...(JSON.parse(body) as Partial<Project>) };
    return { status: 200, json: stored };
  };
  const records = await import('./projectRecords');
  const { getCachedProject } = await import('./cachedProjects');
  await records.loadProject('p');
  return { ...records, held: () => getCachedProject('p') };
}

const addMember = (id: string) => (current: Project) => ({
  members: [...(current.members ?? []), { user_id: id, role: 'member' as const }],
});
const memberIds = (project?: Project) => project?.members?.map(({ user_id }) => user_id);

it('changes the members as they are by now, one change after the other', async () => {
  const { changeProject, held } = await openProject();
  stored = { ...stored, ...addMember('aiko')(stored) };
  await Promise.all([changeProject('p', addMember('minh')), changeProject('p', addMember('yuki'))]);
  expect(memberIds(held())).toEqual(['tom', 'aiko', 'minh', 'yuki']);
  const sent = backend.seen.find(({ method }) => method === 'PATCH')?.body ?? '';
  const [owner] = (JSON.parse(sent) as Project).members ?? [];
  expect(owner).toEqual({ user_id: 'tom', role: 'owner', skill_tags: [] });
});

it.each([
  ['arrived', 'saved', 'admin'],
  ['never arrived', 'failed', 'member'],
])('looks for a change whose answer was lost: it %s', async (fate, outcome, role) => {
  const { changeProject, held } = await openProject();
  stored = { ...stored, ...addMember('minh')(stored), deadline_at: '2025-03-09T00:00:00+00:00' };
  const answer = backend.reply;
  backend.reply = async (request) => {
    if (request.method !== 'PATCH') return answer(request);
    if (fate === 'arrived') await answer(request);
    // A colleague is at work, too.
    stored = { ...stored, ...addMember('yuki')(stored) };
    return 'drop';
  };
  const change = changeProject('p', ({ members = [] }) => ({
    members: members.map((member) =>
      member.user_id === 'minh' ? { ...member, role: 'admin' } : member,
    ),
    deadline_at: '2025-03-09T00:00:00Z',
  }));
  const told = await change.then(
    () => 'saved',
    () => 'failed',
  );
  expect(told).toBe(outcome);
  expect(held()?.members?.map((member) => member.role)).toEqual(['owner', role, 'member']);
});

it('takes no older answer for news, and a refused change holds up no other', async () => {
  const { changeProject, loadProject, held } = await openProject();
  const answer = backend.reply;
  let release = () => {};
  const old = { ...stored };
  backend.reply = () => new Promise((done) => (release = () => done({ status: 200, json: old })));
  const lateRead = loadProject('p');
  await vi.waitFor(() => expect(backend.seen).toHaveLength(2));

  backend.reply = (request) =>
    request.body.includes('refused') ? { status: 403 } : answer(request);
  const refused = changeProject('p', () => ({ name: 'refused' }));
  const renamed = changeProject('p', () => ({ name: 'Harbour 2' }));
  await expect(refused).rejects.toMatchObject({ response: { status: 403 } });
  await renamed;
  release();
  await lateRead;
  expect(held()?.name).toBe('Harbour 2');
});

it('hands out texts and lists also where a record has none', async () => {
  const { loadProject } = await openProject();
  const members = [null, { user_id: null }, { user_id: 'tom', skill_tags: null }];
  Object.assign(stored, { name: null, owner_id: null, members });
  expect(await loadProject('p')).toMatchObject({
    name: '',
    owner_id: '',
    members: [{ user_id: 'tom', skill_tags: [] }],
    client_contacts: [],
  });
});

it('forgets a deleted project with its subprojects, and no late answer brings it back', async () => {
  const { forgetProject, loadProject, held } = await openProject();
  const { setCachedProject, hasCachedProject } = await import('./cachedProjects');
  const { setCachedProjects, getCachedProjects } = await import('../api/projectsListCache');
  setCachedProjects('tom', [stored]);
  setCachedProject('part', { ...stored, id: 'part', parent_project_id: 'p' });
  setCachedProject('other', { ...stored, id: 'other' });
  const lateRead = loadProject('p');
  forgetProject('p');
  await lateRead;
  expect([held(), hasCachedProject('part'), hasCachedProject('other')]).toEqual([
    undefined,
    false,
    true,
  ]);
  expect(getCachedProjects('tom')).toBeNull();
});

it('starts no change from what a phone has saved, and undoes none with it', async () => {
  vi.stubGlobal('navigator', { onLine: true });
  fakePhone('android');
  const { changeProject, loadProject, held } = await openProject();
  stored = { ...stored, ...addMember('aiko')(stored) };
  const answer = backend.reply;
  const loseReads = () => {
    backend.reply = (request) => (request.method === 'GET' ? 'drop' : answer(request));
  };
  loseReads();
  await expect(changeProject('p', addMember('minh'))).rejects.toMatchObject({ name: 'ApiFailure' });
  expect(memberIds(stored)).toEqual(['tom', 'aiko']);

  backend.reply = (request) => {
    if (request.method === 'PATCH') loseReads();
    return answer(request);
  };
  await changeProject('p', () => ({ name: 'Harbour 2' }));
  await loadProject('p');
  expect(held()?.name).toBe('Harbour 2');
  const { apiClient } = await import('../api/apiClient');
  await vi.waitFor(async () =>
    expect(await apiClient.get('/api/v1/projects/p')).toMatchObject({
      data: { name: 'Harbour 2' },
    }),
  );
});

it('makes no change for whoever signs in while it waits', async () => {
  localStorage.setItem('velmio_access_token', 'tom');
  const { changeProject } = await openProject();
  const { openStoredSession } = await import('../api/storedSession');
  backend.reply = () => {
    openStoredSession({ access_token: 'mai', user: { id: 'mai' } } as never);
    return { status: 200, json: stored };
  };
  const changes = ['minh', 'yuki'].map((id) => changeProject('p', addMember(id)));
  const outcomes = await Promise.allSettled(changes);
  expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  expect(backend.seen.map(({ method }) => method)).toEqual(['GET', 'GET']);
});

it('lets no phone show a former name, or a deleted project, when the list is lost', async () => {
  vi.stubGlobal('navigator', { onLine: true });
  fakePhone('android');
  const { changeProject, forgetProject } = await openProject();
  const { apiClient } = await import('../api/apiClient');
  const answer = backend.reply;
  const part = { id: 'part', name: 'Quay', parent_project_id: 'p' };
  const other = { id: 'other', name: 'Clinic' };
  backend.reply = (request) =>
    request.path.endsWith('/dashboard')
      ? { status: 200, json: [stored, part, other] }
      : answer(request);
  const names = async () =>
    (await apiClient.get<Project[]>('/api/v1/projects/dashboard')).data.map(({ name }) => name);
  await names();
  await changeProject('p', () => ({ name: 'Harbour 2' }));
  backend.reply = () => 'drop';
  await vi.waitFor(async () => expect(await names()).toEqual(['Harbour 2', 'Quay', 'Clinic']));
  forgetProject('p');
  await vi.waitFor(async () => expect(await names()).toEqual(['Clinic']));

  const meetings = '/api/v1/recordings/project/p/list';
  const listed = async () => (await apiClient.get<Recording[]>(meetings)).data.map(({ id }) => id);
  backend.reply = () => ({ status: 200, json: [{ id: 'kick-off' }, { id: 'review' }] });
  await listed();
  backend.reply = () => 'drop';
  const { removeProjectMeeting } = await import('./projectMeetings');
  removeProjectMeeting('p', 'kick-off');
  await vi.waitFor(async () => expect(await listed()).toEqual(['review']));
});
