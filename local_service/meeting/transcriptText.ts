/*
 * Turns segments and notes into blocks of text with a time in seconds, sorts them together and
 * joins them below the meeting's name.
 */
import type { MeetingEnv } from './access.ts';

/**
 * Cuts the time of day out of an ISO date: 3725 seconds give 01:02:05.
 */
const clock = (seconds: number) => new Date(seconds * 1000).toISOString().slice(11, 19);

/** The whole meeting as plain text, each note where it was taken. */
export function transcriptText({
  meeting,
  contents,
}: Pick<MeetingEnv['Variables'], 'meeting' | 'contents'>): string {
  const spoken = contents.segments.map((segment) => {
    const name = meeting.speaker_labels?.[segment.speaker] ?? segment.speaker;
    const lines = [`[${clock(segment.start)}] ${name}: ${segment.text}`];
    // The translation belongs to the same block, so no note can get between the two lines.
    if (segment.translation_text) lines.push(`  ${segment.translation_text}`);
    return { time: segment.start, text: lines.join('\n') };
  });
  // A note without a time counts as infinitely late and so comes after everything spoken.
  const noted = contents.notes.map(({ elapsed_seconds: time, author_name: author, content }) => ({
    time: time ?? Infinity,
    text: `[${time === null || time === undefined ? 'Note' : `${clock(time)}, note`}] ${author}: ${content}`,
  }));
  const parts = [...spoken, ...noted].sort((first, second) => (first.time < second.time ? -1 : 1));
  return [meeting.name, '', ...parts.map(({ text }) => text), ''].join('\n');
}
