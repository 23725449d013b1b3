/*
 * Checks the query string with which an owner's connection opens. It takes the raw list of pairs,
 * because an object would already have lost their order and repeats. The list is checked for
 * order, turned into an object, checked field by field, and last for translation fields that
 * belong together.
 */
import { z } from 'zod';
import { language, sttContext } from './clientMessages.ts';

/** A value that travels as JSON text. */
export const json = <Schema extends z.ZodType>(schema: Schema) =>
  z
    .string()
    .transform((text, context) => {
      try {
        return JSON.parse(text) as unknown;
      } catch {
        // Adding an issue makes the parse fail with a reason instead of throwing; z.NEVER only
        // satisfies the return type.
        context.addIssue('Expected JSON');
        return z.NEVER;
      }
    })
    .pipe(schema);

/**
 * Checks the text and leaves it a string. "-1.5" passes, while "1e3", ".5" and "+1" fail.
 */
export const number = z
  .string()
  .regex(/^-?\d+(\.\d+)?$/, 'Expected plain decimal text')
  .optional();

const queryFields = z.strictObject({
  token: z.string(),
  name: z.string(),
  recording_diagnostics: z.literal('1').optional(),
  live_provider: z.string().min(1),
  realtime_model: z.string().min(1),
  resume_recording_id: z.string().min(1).optional(),
  speech_languages: json(z.array(language).min(1)).optional(),
  translation_mode: z.enum(['one_way', 'two_way']).optional(),
  translation_language: language.optional(),
  translation_language_a: language.optional(),
  translation_language_b: language.optional(),
  stt_context: json(sttContext.unwrap()).optional(),
  soniox_max_endpoint_delay_ms: number,
  soniox_endpoint_sensitivity: number,
  soniox_endpoint_latency_adjustment_level: number,
});

/** The query with which a connection opens: known keys only, in their order. */
export const connectionQuery = z
  .array(z.tuple([z.string(), z.string()]))
  .refine((pairs) => {
    // The accepted order is the order in which queryFields declares its keys, so moving a field
    // there changes what clients must send.
    const order = Object.keys(queryFields.shape);
    // Places have to rise strictly. Keys token, live_provider, name give 0, 3, 1 and fail; a
    // repeated key fails too, as its place is not greater. An unknown key gets -1, and if it comes
    // first it is left for the strict object to reject.
    const places = pairs.map(([key]) => order.indexOf(key));
    return places.every((place, index) => index === 0 || place > places[index - 1]!);
  }, 'Expected each key once, in order')
  .transform((pairs) => Object.fromEntries(pairs))
  .pipe(queryFields)
  .refine(
    ({ translation_mode: mode, ...query }) =>
      Boolean(mode) ===
      Boolean(
        query.translation_language || query.translation_language_a || query.translation_language_b,
      ),
    'Expected a translation mode exactly with a translation language',
  );
