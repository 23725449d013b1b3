/** Eight digits for the names of files: the day in UTC, which is the same for everybody. */
export const utcDayStamp = (now = new Date()): string =>
  now.toISOString().slice(0, 10).replaceAll('-', '');
