/*
 * Checks the meetings and projects that screens share: which changes draw a mounted hook again,
 * how a held list follows the server's, and what is left after a change of user. The stores belong
 * to their modules and outlast a single test, so they are emptied before each one through the same
 * call that forgets a former user.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it } from 'vitest';
import type { Recording } from '../records/recording';
import { forgetFormerUser } from '../session/userScopedState';
import { patchCachedProject, setCachedProject, useCachedProject } from './cachedProjects';
import {
  addProjectMeeting,
  getProjectMeetings,
  hasProjectMeetings,
  patchProjectMeeting,
  reconcileProjectMeetings,
  removeProjectMeeting,
  setProjectMeetings,
  useProjectMeetings,
} from './projectMeetings';

const meeting = (id: string, name = id): Recording => ({
  id,
  name,
  project_id: 'p1',
  status: 'done',
  created_by: 'u1',
  created_at: '2024-03-05T14:07:09Z',
});

beforeEach(forgetFormerUser);

it('tells a screen of the changes of its own project only', () => {
  let renders = 0;
  const { result } = renderHook(() => {
    renders += 1;
    return useProjectMeetings('p1');
  });
  const shownNames = () => result.current.map(({ name }) => name);

  act(() => addProjectMeeting('p1', meeting('a')));
  act(() => addProjectMeeting('p1', meeting('b')));
  act(() => patchProjectMeeting('p1', 'a', { name: 'renamed' }));
  // "b" was added last and therefore stands first; a patched meeting keeps its place.
  expect(shownNames()).toEqual(['b', 'renamed']);
  act(() => removeProjectMeeting('p1', 'b'));
  expect(shownNames()).toEqual(['renamed']);

  // None of the next four calls may draw again: "a" is held already, "unknown" is not in the list,
  // and a change to "p2" is told only to the subscribers of "p2".
  const rendersBefore = renders;
  act(() => {
    addProjectMeeting('p1', meeting('a'));
    patchProjectMeeting('p1', 'unknown', { name: 'x' });
    removeProjectMeeting('p1', 'unknown');
    setProjectMeetings('p2', [meeting('c')]);
  });
  expect([renders, shownNames()]).toEqual([rendersBefore, ['renamed']]);
});

it('brings the list in line with the server', () => {
  // "a" comes twice. The later entry wins, so its name becomes "new", but it keeps the place of
  // the first, which gives the order d, a, c.
  const fresh = [{ id: 'd' }, { id: 'a', name: 'old' }, { id: 'c' }, { id: 'a', name: 'new' }];
  expect(reconcileProjectMeetings('p1', fresh)).toEqual({ unknownIds: ['d', 'a', 'c'] });
  // Nothing is stored for a project without a held list; an empty list would already count as
  // loaded.
  expect(hasProjectMeetings('p1')).toBe(false);

  setProjectMeetings('p1', [meeting('a'), meeting('b')]);
  expect(reconcileProjectMeetings('p1', fresh)).toEqual({ unknownIds: ['d', 'c'] });
  // "b" is dropped because the server no longer lists it, while "d" and "c" are only reported, as
  // their updates are not whole records.
  expect(getProjectMeetings('p1')).toEqual([meeting('a', 'new')]);

  const held = getProjectMeetings('p1');
  reconcileProjectMeetings('p1', [{ id: 'a', name: 'new', status: 'done' }]);
  // Compares identity, not content: an update that repeats known values must leave the very same
  // array, or every poll would draw the list again.
  expect(getProjectMeetings('p1')).toBe(held);
});

it('keeps nothing of a project for the next user', () => {
  const { result } = renderHook(() => useCachedProject('p1'));
  // A patch for a project that isn't held must not create a record with nothing but a name.
  act(() => patchCachedProject('p1', { name: 'unknown' }));
  expect(result.current).toBeNull();

  const project = { id: 'p1', name: 'Harbour', owner_id: 'u1', created_at: '2024-03-05T14:07:09Z' };
  act(() => setCachedProject('p1', project));
  act(() => patchCachedProject('p1', { name: 'Harbour 2' }));
  expect(result.current).toEqual({ ...project, name: 'Harbour 2' });

  // The store is cleared before its subscribers are told, so the mounted hook reads null when it
  // draws again.
  act(forgetFormerUser);
  expect(result.current).toBeNull();
});
