import { expect, it } from 'vitest';
import type { MeetingNote } from '../../src/foundation/records/meeting.ts';
import type { Recording } from '../../src/foundation/records/recording.ts';
import type { TranscriptSegment } from '../../src/foundation/records/transcript.ts';
import { testWorld } from '../testWorld.ts';

const rehearsal = 'harbour-rehearsal';

it('hands out a transcript page by page from either end, searched and by speaker', async () => {
  const { get } = await testWorld().visitMeeting(rehearsal);
  const page = async (query: string) =>
    (await get<TranscriptSegment[]>(`/transcript-segments/page?limit=50${query}`)).map(
      ({ sequence }) => sequence,
    );
  const run = (first: number, last: number) =>
    Array.from(
      { length: Math.abs(last - first) + 1 },
      (_, index) => first + Math.sign(last - first) * index,
    );
  expect(await page('')).toEqual(run(299, 250));
  expect(await page('&before_sequence=250')).toEqual(run(249, 200));
  expect(await page('&before_sequence=0')).toEqual([]);
  expect(await page('&order=asc')).toEqual(run(0, 49));
  expect(await page('&order=asc&after_sequence=289')).toEqual(run(290, 299));
  expect(await page('&q=POINT+OF+NO+RETURN')).toEqual([33]);
  expect(await page('&q=convoy&speaker=Speaker+1&order=asc&after_sequence=249')).toEqual([289]);
});

it('lets each reader do with a note what is theirs to do', async () => {
  const world = testWorld();
  const rights = async (email?: string) => {
    const notes = await (await world.visitMeeting(rehearsal, email)).get<MeetingNote[]>('/notes');
    return notes.map(({ can_edit, can_delete }) => `${can_edit} ${can_delete}`);
  };
  const [own, hosted, foreign] = ['true true', 'false true', 'false false'];
  expect(await rights()).toEqual([hosted, hosted, own, hosted, own]);
  expect(await rights('minh@velmio.example')).toEqual([own, foreign, foreign, foreign, foreign]);
});

it('reads the file of a meeting while somebody waits for it', async () => {
  const { visitMeeting, control } = testWorld();
  await control('work', { pace: 'held' });
  const { get } = await visitMeeting('harbour-night-interview');
  const look = async () => {
    const { status, transcript_count: count } = await get<Recording>('');
    return [status, count];
  };
  expect(await look()).toEqual(['processing_audio', 0]);
  await control('work', { seconds: 5 });
  expect(await look()).toEqual(['transcribing', 0]);
  await control('work', { seconds: 5 });
  expect(await look()).toEqual(['done', 36]);
});
