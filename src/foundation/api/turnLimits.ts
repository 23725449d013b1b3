/** For requests that others wait for: one whose answer never came would hold up all later ones. */
export const turnLimits = { timeout: 20_000 };

/** No answer takes the assistant so long: the line has died, and the next question waits. */
export const answerLimits = { timeout: 120_000 };

/** For whole summaries, plans and the like. Far longer than the server writes. */
export const writingLimits = { timeout: 10 * 60_000 };
