import { z } from 'zod';

const forMs = z.int().positive();
const serverError = {
  error_code: z.union([z.int(), z.string()]).optional(),
  message: z.string().optional(),
};

/** How one connection begins in place of the usual way. */
export const openingFault = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('refuse') }),
  z.strictObject({ type: z.literal('say_nothing') }),
  z.strictObject({ type: z.literal('ready_late'), forMs }),
  z.strictObject({ type: z.literal('provider_away'), forMs }),
  z.strictObject({ type: z.literal('error'), ...serverError }),
  z.strictObject({ type: z.literal('close'), code: z.int() }),
  z.strictObject({ type: z.literal('ready_without_recording') }),
  /** Three sentences come in the same burst as "ready". */
  z.strictObject({ type: z.literal('ready_and_sentences') }),
]);

/** What can happen to any open connection. */
export const lineFault = z.discriminatedUnion('type', [
  /** The line is gone, and nobody said so. */
  z.strictObject({ type: z.literal('cut') }),
  z.strictObject({ type: z.literal('close'), code: z.int() }),
  /** The line stays open, and the server says nothing more on it. */
  z.strictObject({ type: z.literal('freeze') }),
  /** As after a network has changed: the line seems open, and nothing passes. */
  z.strictObject({ type: z.literal('die') }),
  /** Any message, also one of another meeting or of an unknown type. */
  z.strictObject({ type: z.literal('say'), message: z.looseObject({ type: z.string() }) }),
  /** Any text, also one that is no message. */
  z.strictObject({ type: z.literal('say_text'), text: z.string() }),
]);

/** What happens to the host's open connection now. */
export const liveFault = z.discriminatedUnion('type', [
  ...lineFault.options,
  z.strictObject({ type: z.literal('provider_away'), forMs }),
  /** So many more sentences were said, and the whole list comes anew. */
  z.strictObject({ type: z.literal('long_transcript'), sentences: z.int().positive() }),
  /** Speech at many times its speed, without sound. */
  z.strictObject({ type: z.literal('replay'), speechSeconds: z.number().positive(), forMs }),
  /** Somebody with the meeting's link asks to be let in. */
  z.strictObject({ type: z.literal('guest_asks'), display_name: z.string() }),
  /** The meeting ends without being asked. */
  z.strictObject({ type: z.literal('end'), auto_finalized_reason: z.string() }),
]);

/** How the connection of a follower begins in place of the usual way. */
export const followingFault = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('refuse') }),
  z.strictObject({ type: z.literal('say_nothing') }),
  z.strictObject({ type: z.literal('close'), code: z.int() }),
  /** "ready" names another meeting. */
  z.strictObject({ type: z.literal('other_meeting') }),
]);

/** How the next "stop" is answered. */
export const endingFault = z.strictObject({
  afterMs: forMs.optional(),
  /** How often "done" is said; 0 is never. */
  times: z.int().nonnegative().optional(),
  /** The line drops before "done"; the next "stop" is answered in the usual way. */
  isCut: z.boolean().optional(),
  /** Fields of "done" that differ; null leaves one out. */
  done: z
    .strictObject({
      status: z.string(),
      recording_id: z.null(),
      error_code: z.union([z.int(), z.string()]),
      auto_finalized_reason: z.string(),
    })
    .partial()
    .optional(),
});

/** How the next room command is answered. */
export const roomFault = z.enum(['refuse', 'ignore', 'other_note_first']);

export type OpeningFault = z.infer<typeof openingFault>;
export type LineFault = z.infer<typeof lineFault>;
export type FollowingFault = z.infer<typeof followingFault>;
export type LiveFault = z.infer<typeof liveFault>;
export type EndingFault = z.infer<typeof endingFault>;
export type RoomFault = z.infer<typeof roomFault>;
