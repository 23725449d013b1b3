const dayMs = 86_400_000;

/** Counts calendar days: unlike hours, these don't change with the clocks. */
const dayNumber = (date: Date) =>
  Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / dayMs;

/** How many days of the device's calendar lie between; negative for what lies ahead. */
export const daysAgo = (date: Date, now: Date): number => dayNumber(now) - dayNumber(date);
