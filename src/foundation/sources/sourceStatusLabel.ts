import { type MeetingBadgeKey, meetingStatusBadge } from '../meeting/meetingBadge';
import { meetingStatusLabels } from '../meeting/meetingStatusLabels';
import { resolveLanguage } from '../ui_language/uiLanguage';
import type { Texts } from '../ui_language/uiLanguage';

const doneLabels: Texts<string> = { en: 'Completed', ja: '完了', vi: 'Hoàn thành' };

const keys = new Map<string, MeetingBadgeKey>([
  ['pending', 'waiting'],
  ['queued', 'waiting'],
  ['processing', 'processing'],
  ['generating', 'processing'],
  ['error', 'error'],
]);

/** The state of a document or summary in a list of sources; a word of the server's that is new stays. */
export function sourceStatusLabel(status: string | null | undefined, language: string): string {
  const word = (status ?? '').trim();
  if (word.toLowerCase() === 'done') return doneLabels[resolveLanguage(language)];
  const key = keys.get(word.toLowerCase());
  return key ? meetingStatusLabels[resolveLanguage(language)][key] : word;
}

/** The state of a meeting there, in the words of the list of meetings. */
export function sourceMeetingLabel(
  meeting: Parameters<typeof meetingStatusBadge>[0],
  language: string,
): string {
  const { key } = meetingStatusBadge(meeting);
  return key === 'completed'
    ? sourceStatusLabel('done', language)
    : meetingStatusLabels[resolveLanguage(language)][key];
}
