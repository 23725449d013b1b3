/*
 * Saves a file on a fake phone and checks the path it takes: written to the cache as base64, then
 * shared by the address that the write gave back. A closed share sheet counts as done, a failed
 * write does not.
 */
import { afterEach, expect, it } from 'vitest';
import { endFakePhone, fakePhone } from '../../../tests/fakeBridge';
import { saveBlob } from './saveBlob';

afterEach(endFakePhone);

/**
 * The slashes must become underscores, and the accents must survive base64 as UTF-8.
 */
const save = () => saveBlob(new Blob(['Đã xong']), '../plan/notes.md');
const written = { uri: 'file:///cache/notes.md' };

it.each([
  ['shares the file', null],
  ['takes a closed share sheet for an answer', { error: 'Share canceled' }],
])('%s on phones', async (_name, answer) => {
  const phone = fakePhone('android', { 'Filesystem.writeFile': written, 'Share.share': answer });
  await save();
  expect(phone.calls).toEqual([
    {
      call: 'Filesystem.writeFile',
      options: { path: '.._plan_notes.md', data: 'xJDDoyB4b25n', directory: 'CACHE' },
    },
    { call: 'Share.share', options: { files: [written.uri] } },
  ]);
});

it('tells when the phone has no room', async () => {
  fakePhone('ios', { 'Filesystem.writeFile': { error: 'No space left' } });
  await expect(save()).rejects.toThrow('No space left');
});
