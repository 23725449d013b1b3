/*
 * Checks the meeting routes through requests to a new world for each test: transcripts, notes,
 * files made into meetings, capture settings and summaries. Where stages matter, the control route
 * holds the work still and moves it on by seconds, so that a test can look in between.
 */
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
  // Counts both ways, ends included: run(299, 250) gives the 50 numbers from 299 down, run(0, 49)
  // those from 0 up.
  const run = (first: number, last: number) =>
    Array.from(
      { length: Math.abs(last - first) + 1 },
      (_, index) => first + Math.sign(last - first) * index,
    );
  // The transcript has 300 segments, 0 to 299, and without an order the last come first.
  expect(await page('')).toEqual(run(299, 250));
  expect(await page('&before_sequence=250')).toEqual(run(249, 200));
  // The cursor itself is left out, and 0 must count as one: read as none given, it would bring the
  // last page again.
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
  // Each pair is can_edit and can_delete: authors get both, the host may delete what others wrote
  // but not edit it, and other readers get neither.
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
  // This look comes before the clock moves, since the waits of readFile begin only when the
  // contents are first made.
  expect(await look()).toEqual(['processing_audio', 0]);
  await control('work', { seconds: 5 });
  // 5 seconds is past the 4 where transcribing begins but short of the 10 where the file is done;
  // the next 5 reach it.
  expect(await look()).toEqual(['transcribing', 0]);
  await control('work', { seconds: 5 });
  expect(await look()).toEqual(['done', 36]);
});

it('makes a meeting of an audio file', async () => {
  const { visitPath, control } = testWorld();
  await control('work', { pace: 'held' });
  const { request, get } = await visitPath('/api/v1');
  const form = new FormData();
  const parts = { project_id: 'harbour-logistics', name: 'Cellar', speech_languages: '["en"]' };
  for (const [name, text] of Object.entries(parts)) form.append(name, text);
  // Only the audio is missing, as the same form passes once the file is added.
  expect((await request('POST', '/soniox-file-recordings', form)).status).toBe(422);
  form.append('audio', new File(['sound'], 'cellar.m4a'));
  const answer = await request('POST', '/soniox-file-recordings', form);
  const { id } = (await answer.json()) as { id: string };
  const look = async () => (await get<Recording>(`/recordings/${id}`)).status;
  expect(await look()).toBe('processing_audio');
  await control('work', { seconds: 10 });
  expect(await look()).toBe('done');
});

it('takes each form of the capture settings where it belongs, and no other', async () => {
  const { visitMeeting, control } = testWorld();
  const { request } = await visitMeeting(rehearsal);
  const minh = await visitMeeting(rehearsal, 'minh@velmio.example');
  const settings = {
    audio_source_mode: 'input_only',
    speech_languages: ['en'],
    enable_translation: false,
    translation_mode: 'one_way',
    translation_language: 'en',
    translation_language_a: 'vi',
    translation_language_b: 'ja',
    summary_language: 'ui',
    soniox_max_endpoint_delay_ms: null,
    soniox_endpoint_sensitivity: 0.5,
    soniox_endpoint_latency_adjustment_level: null,
  };
  const send = async (body: object, visitor = request) =>
    (await visitor('PATCH', '/audio-settings', body)).status;
  const live = { ...settings, stt_context: null, audio_input_device_id: '' };

  expect(await send(settings)).toBe(200);
  // Minh isn't the host, but the meeting is over, and then others may send the full settings to
  // take it up.
  expect(await send({ ...settings, stt_context: null }, minh.request)).toBe(200);
  expect(await send(live)).toBe(422);
  expect(await send({ ...settings, auto_summary_enabled: true })).toBe(422);
  await control(`meetings/${rehearsal}`, { status: 'uploading', live_owner_connected: true });
  expect(await send(live)).toBe(200);
  // While the owner is connected, settings that carry the context must name a device, even if by
  // an empty id.
  expect(await send({ ...settings, stt_context: null })).toBe(422);
  expect(await send(live, minh.request)).toBe(403);
  expect(await send({ auto_summary_enabled: false })).toBe(200);
});

it('writes a summary once there is something new, and says when there is not', async () => {
  const { visitMeeting, control } = testWorld();
  await control('work', { pace: 'hurried' });
  const { id } = (await (await control('meetings/finished', { segments: 40 })).json()) as Recording;
  const { request, get } = await visitMeeting(id);
  const generate = async (query: string) =>
    (await request('POST', `/summary/generate?language=ja${query}`)).json();
  const skipped = { text: '', generated: false, cursor_sequence: null };
  // The skip is used up by the next request to generate, so it accounts for the first of the three
  // answers below and no other.
  await control('meetings/skip-summary');
  expect(await generate('&manual=true')).toMatchObject(skipped);
  expect(await generate('')).toMatchObject({ generated: true, cursor_sequence: 39 });
  // The 40 segments end at sequence 39 and none came since, so no text is written, but the cursor
  // stays.
  expect(await generate('&manual=true')).toMatchObject({ ...skipped, cursor_sequence: 39 });
  expect((await get<Recording>('')).meeting_summary).toContain('番ベイ');
});
