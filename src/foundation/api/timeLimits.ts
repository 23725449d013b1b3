/** How long most requests may take: others wait for them, and a button must not stay busy for ever. */
export const usualLimitMs = 20_000;

/**
 * For an answer of the assistant, for whole lists, which take a while on a slow line, and for signing
 * in, which may have to wake the server.
 */
export const slowLimits = { timeout: 120_000 };

/** For whole summaries, plans and the like. Far longer than the server writes. */
export const writingLimits = { timeout: 10 * 60_000 };
