import { z } from 'zod';

/** How requests are answered for a while in place of the usual way. */
export const ruleSchema = z.strictObject({
  method: z.enum(['GET', 'POST', 'PUT', 'PATCH', 'DELETE']),
  /** Holds for every path that begins so. */
  path: z.string().startsWith('/'),
  /** Holds for this path alone. */
  exact: z.boolean().optional(),
  status: z.int().min(400).max(599).optional(),
  /** Without it, the refusal gives no reason. */
  detail: z.unknown().optional(),
  delayMs: z.int().positive().optional(),
  /** Break the connection without an answer. */
  drop: z.boolean().optional(),
  /** Do as asked, and only then refuse or break the connection. */
  afterwards: z.boolean().optional(),
  /** After so many requests the rule is spent; without it, it stays. */
  times: z.int().positive().optional(),
});

export type Rule = z.infer<typeof ruleSchema>;
