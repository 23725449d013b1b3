import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { Readable } from '../../foundation/stores/Store';
import type { RowTranslation } from '../guest/GuestTranslator';
import type { useTextStylePreferences } from '../look/useTextStylePreferences';
import type { SpeakerLabels } from '../room/MeetingSpeakers';

/**
 * What all rows of a list have in common. Another object draws all of them again, so it must stay the
 * same while people speak.
 */
export type TranscriptRowOptions = {
  layout: 'phone' | 'desktop';
  language: UiLanguage;
  textStyles: ReturnType<typeof useTextStylePreferences>;
  speakerLabels: SpeakerLabels;
  /** Whether a sentence that is being said will be translated. */
  expectsTranslation: boolean;
  /** Whether new words of a translation appear one after the other. */
  isAnimated: (row: TranscriptSegment) => boolean;
  /** See `revealKey`. */
  revealKeyOf: (row: TranscriptSegment, translation: RowTranslation) => string;
  /** For guests, who have translations of their own. As a store, it draws only its row again. */
  translationOf?: (row: TranscriptSegment) => Readable<RowTranslation | null>;
  /** Whether its first words do so, too. */
  animatesFirst?: boolean;
  /** The time of a row as guests read it; members read `formatTimeRange`. */
  timeRangeOf?: (row: TranscriptSegment) => string;
  /** The language of a row, if known: Japanese would otherwise be drawn in Chinese shapes. */
  spokenLanguageOf?: (row: TranscriptSegment) => string | undefined;
};
