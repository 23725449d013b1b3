const DAY_MS = 86_400_000;

/** A moment as the server writes it: UTC, but without saying so. */
export const serverTime = (time = Date.now()) => new Date(time).toISOString().slice(0, -1);

export const daysAgo = (days: number) => serverTime(Date.now() - days * DAY_MS);

/** Midnight UTC of a day, as the client writes deadlines. */
export const dateIn = (days: number) =>
  `${new Date(Date.now() + days * DAY_MS).toISOString().slice(0, 10)}T00:00:00Z`;
