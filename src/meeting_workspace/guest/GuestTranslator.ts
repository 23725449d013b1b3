import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { Readable } from '../../foundation/stores/Store';
import type { GuestSettings } from './guestSettings';
import type { ShareApi } from './ShareApi';

export type RowTranslation = {
  text: string;
  language: string;
  isFinal: boolean;
  /** The text arrives word by word, so it needs no animation. */
  isStreamed: boolean;
};

/** The host's summary, as the record has it. */
export type SummarySource = { text: string; updatedAt: string | null };

export type GuestTranslatorOptions = {
  /** Asks the backend with the guest's own key. */
  api: ShareApi;
  language: UiLanguage;
};

/**
 * The meeting in the guest's own language: keeps the guest's settings, translates, and reads aloud.
 * The meeting tells it what was heard; screens ask it what stands under a row.
 */
export type GuestTranslator = {
  /** The guest's settings, as stored on this device. */
  settings: Readable<GuestSettings>;
  changeSettings: (change: Partial<GuestSettings>) => void;
  /** Call it when the language of the interface changes. */
  setLanguage: (language: UiLanguage) => void;

  /** Starts with the view. Before that, nothing is stored, sent or silenced. */
  open: () => void;
  /** Call it inside a press: the browser would otherwise not let translations be heard later. */
  unlockSound: () => void;

  /** Call it when a connection begins, with "share_translation" and "tts" of its "ready". */
  begin: (access: { translation: unknown; readAloud: unknown }) => void;
  /** Call it when the meeting is over: what was read aloud so far is forgotten. */
  end: () => void;
  /** Takes a partial sentence, or a final one that the server translates. */
  hearTranslated: (segment: TranscriptSegment) => void;
  /** Translates a final sentence into `targetLanguage` on the guest's side. */
  translate: (segment: TranscriptSegment, targetLanguage: string) => void;

  /**
   * The translation to show under a row, by the server or the guest's own app; null for none. Only
   * the row itself subscribes. One row gives the same store each time.
   */
  translationOf: (segment: TranscriptSegment) => Readable<RowTranslation | null>;
  /** Changes when translations have settled or gone, so that a search looks again. */
  settled: Readable<number>;

  /**
   * Takes the host's summary, or null when the guest may not read it. The same text and time as in
   * the last call change nothing.
   */
  summarise: (source: SummarySource | null) => void;
  /** The summary in the guest's language; empty until there is one. */
  summary: Readable<string>;

  dispose: () => void;
};
