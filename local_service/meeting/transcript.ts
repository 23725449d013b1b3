/*
 * Serves a meeting's transcript whole, in pages, by importance or as a list of speakers, and marks
 * single segments as important. Pages go by sequence and not by page number: a request names the
 * sequence before or after which it wants to read on. Segments added at the end in the meantime
 * therefore don't shift the pages of somebody reading backwards.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { TranscriptSegment } from '../../src/foundation/records/transcript.ts';
import { jsonBody, noQuery, query, trimmedText } from '../contract.ts';
import type { MeetingEnv } from './access.ts';

/**
 * A page request has to send exactly this number as its limit.
 */
const pageLength = 50;
/**
 * The digits are checked before Number runs, which would turn an empty text into 0.
 */
const sequence = z.string().regex(/^\d+$/, 'Expected a sequence').transform(Number).optional();

const pageQuery = z
  .strictObject({
    limit: z.literal(String(pageLength)),
    order: z.literal('asc').optional(),
    before_sequence: sequence,
    after_sequence: sequence,
    q: trimmedText.optional(),
    speaker: trimmedText.optional(),
  })
  .refine(
    ({ order, before_sequence: before, after_sequence: after }) =>
      (order ? before : after) === undefined,
    'Expected "before_sequence" with the newest first, "after_sequence" with the oldest first',
  );

/**
 * The list of speakers, the filter and the search share this fallback, so a name from the list
 * also works as a filter for segments with a blank speaker.
 */
const speakerOf = ({ speaker }: TranscriptSegment) => speaker.trim() || 'Speaker';

export const transcript = new Hono<MeetingEnv>()
  .get('/', noQuery, (context) => context.json(context.var.contents.segments))

  .get('/page', query(pageQuery), (context) => {
    const { order, before_sequence, after_sequence, q, speaker } = context.req.valid('query');
    // Any text includes the empty one, so without a search nothing is left out.
    const wanted = q?.toLowerCase() ?? '';
    const found = context.var.contents.segments.filter(
      (segment) =>
        segment.sequence < (before_sequence ?? Infinity) &&
        segment.sequence > (after_sequence ?? -1) &&
        (!speaker || speakerOf(segment) === speaker) &&
        searchedTextOf(segment).includes(wanted),
    );
    // filter made a new array, so reversing it leaves the stored order alone. Of the sequences 0
    // to 119 the first page holds 119 down to 70, and before_sequence 70 then gives 69 down to 20.
    return context.json((order ? found : found.reverse()).slice(0, pageLength));
  })

  .get('/important', noQuery, (context) =>
    context.json(context.var.contents.segments.filter((segment) => segment.is_important)),
  )

  .get('/speakers', noQuery, (context) =>
    context.json([...new Set(context.var.contents.segments.map(speakerOf))].sort()),
  )

  .patch('/:sequence', jsonBody(z.strictObject({ is_important: z.boolean() })), (context) => {
    // Compared as text, so "07" doesn't find sequence 7.
    const segment = context.var.contents.segments.find(
      (candidate) => String(candidate.sequence) === context.req.param('sequence'),
    );
    if (!segment)
      return context.json({ detail: 'This sentence is not in the transcript any more.' }, 404);
    segment.is_important = context.req.valid('json').is_important;
    return context.json(segment);
  });

const searchedTextOf = (segment: TranscriptSegment) =>
  [speakerOf(segment), segment.text, segment.translation_text?.trim() ?? '']
    .join(' ')
    .toLowerCase();
