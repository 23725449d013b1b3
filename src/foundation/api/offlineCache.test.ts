import { expect, it } from 'vitest';
import { isOfflineCacheablePath } from './offlineCache';

it.each([
  ['/api/v1/projects', true],
  ['/api/v1/projects?page=2', true],
  ['/api/v1/projects/p1/issues/i1/comments', true],
  ['/api/v1/projects-archive', false],
  ['/api/v1/recordings', false],
  ['/api/v1/recordings/r1', true],
  ['/api/v1/recordings/r1/transcript-text', true],
  ['/api/v1/recordings/r1/transcript-segments/important', false],
  ['/api/v1/recordings/project/p1/status', true],
  ['/api/v1/recordings/active/current', false],
  ['/api/v1/auth/me', false],
])('%s is saved: %s', (path, expected) => {
  expect(isOfflineCacheablePath(path)).toBe(expected);
});
