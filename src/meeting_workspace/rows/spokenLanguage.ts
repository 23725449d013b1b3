import type { Recording } from '../../foundation/records/recording';
import type { TranscriptSegment } from '../../foundation/records/transcript';

type Languages = Pick<
  Recording,
  'speech_languages' | 'translation_mode' | 'translation_language_a' | 'translation_language_b'
>;

/** In which language a row was said, where the meeting leaves no doubt. */
export function spokenLanguage(
  meeting: Languages,
  { translation_language: translatedInto }: Pick<TranscriptSegment, 'translation_language'>,
): string | undefined {
  const [onlyOne, another] = meeting.speech_languages ?? [];
  if (onlyOne && !another) return onlyOne;
  const { translation_language_a: a, translation_language_b: b } = meeting;
  if (meeting.translation_mode !== 'two_way' || !a || !b) return undefined;
  if (translatedInto === a) return b;
  return translatedInto === b ? a : undefined;
}
