/** For requests that others wait for: one whose answer never came would hold up all later ones. */
export const turnLimits = { timeout: 20_000 };
