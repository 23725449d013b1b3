import type { Recording } from '../../foundation/records/recording';
import type { TranscriptSegment } from '../../foundation/records/transcript';

/**
 * In which language a row was said, where the meeting leaves no doubt: of two that are translated into
 * each other, it is the one that the row was not translated into.
 */
export function spokenLanguage(
  { speech_languages: languages, translation_mode: mode }: Partial<Recording>,
  { translation_language: into }: Pick<TranscriptSegment, 'translation_language'>,
): string | undefined {
  const [one, other, third] = languages ?? [];
  if (!other) return one;
  if (mode !== 'two_way' || third) return undefined;
  if (into === one) return other;
  return into === other ? one : undefined;
}
