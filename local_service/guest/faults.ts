import { z } from 'zod';

/** How the next line of a guest begins, to the waiting room or the meeting, in place of the usual way. */
export const guestFault = z.discriminatedUnion('type', [
  z.strictObject({ type: z.literal('refuse') }),
  z.strictObject({ type: z.literal('close'), code: z.int() }),
  /** "ready" differs in these fields: another meeting, another transcript. */
  z.strictObject({ type: z.literal('ready'), fields: z.record(z.string(), z.unknown()) }),
]);

export type GuestFault = z.infer<typeof guestFault>;

/** What happens to one streamed translation. */
export const translationFault = z.discriminatedUnion('type', [
  /** After the first piece nothing more comes. */
  z.strictObject({ type: z.literal('stall') }),
  /** It ends without saying so. */
  z.strictObject({ type: z.literal('stop_early') }),
  /** The service says that it failed, after the first piece. */
  z.strictObject({ type: z.literal('error') }),
  /** Every piece is cut within a character. */
  z.strictObject({ type: z.literal('cut_characters') }),
]);

export type TranslationFault = z.infer<typeof translationFault>;
