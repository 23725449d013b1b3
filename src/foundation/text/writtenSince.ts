/** What was added behind a comment while it was on its way: the beginning of the next one. */
export const writtenSince = (sent: string, written: string): string =>
  written.startsWith(sent) ? written.slice(sent.length).trimStart() : written;
