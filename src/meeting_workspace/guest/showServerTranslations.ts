import type { TranscriptSegment } from '../../foundation/records/transcript';
import { Store } from '../../foundation/stores/Store';
import type { GuestSettings } from './guestSettings';
import type { GuestTranslator, GuestTranslatorOptions, RowTranslation } from './GuestTranslator';

/** Shows the translations that come with the meeting, and makes none. */
export function showServerTranslations({ language }: GuestTranslatorOptions): GuestTranslator {
  const settings = new Store<GuestSettings>({
    translationEnabled: false,
    targetLanguage: language,
    ttsEnabled: false,
    ttsLanguage: language,
    ttsVoice: 'auto',
    summaryLanguage: 'ui',
  });
  const shown = new WeakMap<TranscriptSegment, Store<RowTranslation | null>>();
  const translationOf = (row: TranscriptSegment) => {
    const held = shown.get(row);
    if (held) return held;
    const { translation_text: text, translation_language: tag } = row;
    const isFinal = row.translation_is_final !== false;
    const store = new Store<RowTranslation | null>(
      text ? { text, language: tag ?? '', isFinal, isStreamed: false } : null,
    );
    shown.set(row, store);
    return store;
  };
  return {
    settings,
    changeSettings: settings.patch,
    setLanguage: () => {},
    open: () => {},
    unlockSound: () => {},
    begin: () => {},
    end: () => {},
    hearTranslated: () => {},
    translate: () => {},
    translationOf,
    settled: new Store(0),
    summarise: () => {},
    summary: new Store(''),
    dispose: () => {},
  };
}
