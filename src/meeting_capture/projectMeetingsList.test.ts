import { expect, it, vi } from 'vitest';
import { fakeBackend } from '../../tests/fakeBackend';
import type { Recording } from '../foundation/records/recording';

const backend = fakeBackend();

const meeting = (id: string): Recording => ({
  id,
  project_id: 'p',
  name: id,
  status: 'pending',
  created_by: 'u',
  created_at: `2024-03-05T14:07:0${id}Z`,
});

it('drops the meetings that colleagues have deleted, and those deleted here meanwhile', async () => {
  const { loadProjectMeetings } = await import('./projectMeetingsList');
  const { getProjectMeetings, removeProjectMeeting, setProjectMeetings } =
    await import('../foundation/stores/projectMeetings');
  setProjectMeetings('q', ['3', '2', '1'].map(meeting));
  backend.reply = () => {
    removeProjectMeeting('q', '2');
    return { status: 200, json: ['2', '1'].map(meeting) };
  };
  await loadProjectMeetings('q');
  expect(getProjectMeetings('q')?.map(({ id }) => id)).toEqual(['1']);
});

it('keeps a meeting that was created while older answers were on their way, and once', async () => {
  const { loadProjectMeetings, refreshMeetingStatuses } = await import('./projectMeetingsList');
  const { addProjectMeeting, getProjectMeetings } =
    await import('../foundation/stores/projectMeetings');
  const heldIds = () => getProjectMeetings('p')?.map(({ id }) => id);
  /** Lets the delayed answer go, which shows the meetings as they were when it was asked for. */
  let release = () => {};
  const answerLate = (json: unknown) => {
    backend.reply = () => new Promise((done) => (release = () => done({ status: 200, json })));
  };

  answerLate([meeting('1')]);
  const load = loadProjectMeetings('p');
  await vi.waitFor(() => expect(backend.seen).toHaveLength(1));
  addProjectMeeting('p', meeting('2'));
  release();
  await load;
  expect(heldIds()).toEqual(['2', '1']);

  answerLate([{ id: '1' }, { id: '2' }]);
  const refreshed = refreshMeetingStatuses('p');
  await vi.waitFor(() => expect(backend.seen).toHaveLength(2));
  addProjectMeeting('p', meeting('3'));
  const again = refreshMeetingStatuses('p');
  backend.reply = ({ path }) => ({
    status: 200,
    json: path.endsWith('/status') ? ['1', '2', '3', '4'].map((id) => ({ id })) : meeting('4'),
  });
  release();
  await Promise.all([refreshed, again]);
  expect(heldIds()).toEqual(['4', '3', '2', '1']);
  expect(backend.seen.filter(({ path }) => path.endsWith('/status'))).toHaveLength(2);
});
