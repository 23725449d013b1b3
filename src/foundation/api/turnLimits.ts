/** For requests that others wait for: one whose answer never came would hold up all later ones. */
export const turnLimits = { timeout: 20_000 };

/** For an answer of the assistant, and for whole lists, which take a while on a slow line. */
export const slowLimits = { timeout: 120_000 };

/** For whole summaries, plans and the like. Far longer than the server writes. */
export const writingLimits = { timeout: 10 * 60_000 };
