import { expect, it, vi } from 'vitest';
import { LanguageCatalog } from './LanguageCatalog';

it('is loaded once for all who ask, and anew after a failure', async () => {
  const request = vi
    .fn<() => Promise<unknown[]>>()
    .mockRejectedValueOnce(new Error('TTS language catalog failed (503).'))
    .mockResolvedValue([{ code: 'ja' }]);
  const catalog = new LanguageCatalog(request);
  const loads = [catalog.load(), catalog.load()];
  expect(request).toHaveBeenCalledOnce();
  await expect(Promise.all(loads)).rejects.toThrow('(503)');
  expect(catalog.getSnapshot()).toEqual({ status: 'failed' });

  const again = catalog.load();
  expect(catalog.getSnapshot()).toEqual({ status: 'loading' });
  await again;
  await catalog.load();
  expect(catalog.getSnapshot()).toMatchObject({ status: 'loaded', languages: [{ code: 'ja' }] });
  expect(request).toHaveBeenCalledTimes(2);
});
