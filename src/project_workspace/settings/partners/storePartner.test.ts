import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { apiClient } from '../../../foundation/api/apiClient';
import { ApiFailure } from '../../../foundation/api/failures';
import type { ProjectPartner } from '../../../foundation/records/project';
import { storePartner } from './storePartner';

/** The server's own list. Each write arrives, and its answer is lost. */
let stored: ProjectPartner[];

beforeEach(() => {
  stored = [{ id: 'bo', name: 'Bo', phone: '+81' }];
  vi.spyOn(apiClient, 'get').mockImplementation(async () => ({ data: [...stored] }) as never);
  vi.spyOn(apiClient, 'patch').mockImplementation(async (_path, body) => {
    stored = stored.map((partner) => ({ ...partner, ...(body as object) }));
    throw new ApiFailure('No line.');
  });
  vi.spyOn(apiClient, 'post').mockImplementation(async (_path, body) => {
    stored.push({ ...(body as ProjectPartner), id: `new ${stored.length}` });
    throw new ApiFailure('No line.');
  });
});
afterEach(() => vi.restoreAllMocks());

it('corrects a phone number and leaves a colleague’s new name', async () => {
  const [opened] = stored;
  stored = [{ id: 'bo', name: 'Bo Tran', phone: '+81' }];
  await storePartner('p', { phone: '+84' }, opened);
  expect(stored).toEqual([{ id: 'bo', name: 'Bo Tran', phone: '+84' }]);
});

it('adds a partner whose answer was lost once', async () => {
  await storePartner('p', { name: 'Ánh' });
  expect(stored.map(({ name }) => name)).toEqual(['Bo', 'Ánh']);
});
