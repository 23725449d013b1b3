import { expect, it, vi } from 'vitest';
import { apiClient } from '../../foundation/api/apiClient';
import { EntryPages } from './EntryPages';

it('loses no entry when another one is added while they are being read', async () => {
  let stored = [{ id: 'a' }, { id: 'b' }];
  vi.spyOn(apiClient, 'get').mockImplementation(
    async () => ({ data: { items: stored, total: stored.length } }) as never,
  );
  const pages = new EntryPages('files', {});
  const reading = pages.load();
  stored = [...stored, { id: 'c' }];
  pages.add([{ id: 'c' }]);
  await reading;
  await vi.waitFor(() => expect(pages.getSnapshot()).toMatchObject({ items: stored, total: 3 }));

  pages.add([{ id: 'c' }, { id: 'd' }]);
  expect(pages.getSnapshot()).toMatchObject({ items: [...stored, { id: 'd' }], total: 4 });
});
