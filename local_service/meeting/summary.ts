/*
 * Writes a meeting's summary when the host's client asks for it, by picking sentences from the
 * transcript. The cursor on the meeting is the sequence of the last segment covered so far, and
 * the number of segments after it decides whether a new text is due. If none is due, the answer
 * has an empty text, the old cursor and generated set to false, and the meeting's summary stays as
 * it was.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { TranscriptSegment } from '../../src/foundation/records/transcript.ts';
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage.ts';
import { breach, noBody, query } from '../contract.ts';
import { serverTime } from '../serverTime.ts';
import { hostOnly, type MeetingEnv } from './access.ts';

const writingTakesMs = 2500;
/** Without being asked by hand, it waits until there is something to tell. */
const fewestForAutomatic = 30;
/**
 * The closing sentence comes on top of these.
 */
const mostPoints = 6;

const headings = {
  en: { soFar: 'What was said', latest: 'Last' },
  ja: { soFar: '話し合ったこと', latest: '最後の話題' },
  vi: { soFar: 'Đã trao đổi', latest: 'Gần đây nhất' },
} satisfies Record<UiLanguage, object>;

const order = z.strictObject({
  language: z.string().regex(/^[a-z]{2,3}$/),
  manual: z.literal('true').optional(),
});

export const summary = new Hono<MeetingEnv>().post(
  '/generate',
  hostOnly,
  query(order),
  noBody,
  async (context) => {
    const { world, meeting, contents } = context.var;
    const { language, manual } = context.req.valid('query');
    if (meeting.audio_source_mode === 'file_upload')
      return breach(context, 'The summary of a file is written with its transcript');
    // The segments are counted after this wait, so those added to the contents in the meantime are
    // covered as well.
    await world.work.wait(writingTakesMs);

    // With sequences that run from 0 without gaps, cursor 29 means 30 covered segments. Of 45
    // segments 15 are then new: too few for an automatic summary, enough for one asked for by
    // hand. Without a cursor, -1 + 1 gives 0 covered.
    const covered = (meeting.meeting_summary_cursor_sequence ?? -1) + 1;
    const newCount = contents.segments.length - covered;
    const isSkipped = world.summariesToSkip > 0;
    // A request uses up one skip even if it had too few new segments anyway.
    if (isSkipped) world.summariesToSkip -= 1;
    if (isSkipped || newCount < (manual ? 1 : fewestForAutomatic))
      return context.json({
        text: '',
        language,
        cursor_sequence: meeting.meeting_summary_cursor_sequence ?? null,
        updated_at: meeting.last_summary_at ?? null,
        generated: false,
      });

    const text = summarise(contents.segments, language);
    const cursor = contents.segments.at(-1)!.sequence; // there is at least one new segment
    const updatedAt = serverTime();
    Object.assign(meeting, {
      meeting_summary: text,
      meeting_summary_language: language,
      meeting_summary_cursor_sequence: cursor,
      last_summary_at: updatedAt,
    });
    return context.json({
      text,
      language,
      cursor_sequence: cursor,
      updated_at: updatedAt,
      generated: true,
    });
  },
);

/** A few telling sentences from the whole meeting, in the wanted language where they were said or translated so. */
function summarise(segments: TranscriptSegment[], language: string): string {
  // Other languages get the English headings, while the sentences still follow the wanted
  // language.
  const { soFar, latest } = headings[language in headings ? (language as UiLanguage) : 'en'];
  const sentences = segments.map(({ text, translation_text: translation, ...segment }) =>
    translation && segment.translation_language === language ? translation : text,
  );
  // Taken off the list, so the closing sentence doesn't turn up among the points too.
  const last = sentences.pop()!; // whoever asks has at least one
  // Rounding up keeps the points within the limit: 13 sentences give a step of 3 and the indexes
  // 0, 3, 6, 9 and 12, so five points. Up to six sentences give a step of 1, and all of them stay.
  const step = Math.max(1, Math.ceil(sentences.length / mostPoints));
  const points = sentences.filter((_, index) => index % step === 0);
  return [
    ...(points.length > 0 ? [`## ${soFar}`, points.map((point) => `- ${point}`).join('\n')] : []),
    `**${latest}:** ${last}`,
  ].join('\n\n');
}
