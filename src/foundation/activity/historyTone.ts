import type { ActivityEvent } from '../records/activity';

const words = {
  meeting: ['meeting', 'recording'],
  document: ['document'],
  member: ['member'],
  output: ['summary', 'design', 'schedule', 'contribution'],
};

export type HistoryTone = keyof typeof words | 'project';

/** What an activity is about, by the words in its key. */
export function historyTone({ key, type }: Pick<ActivityEvent, 'key' | 'type'>): HistoryTone {
  const name = (key || type || '').toLowerCase();
  const tones = Object.keys(words) as (keyof typeof words)[]; // the keys of the table above
  return tones.find((tone) => words[tone].some((word) => name.includes(word))) ?? 'project';
}
