import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { Readable } from '../../foundation/stores/Store';
import type { GuestSettings } from './guestSettings';
import type { ShareApi } from './ShareApi';

export type RowTranslation = {
  text: string;
  language: string;
  isFinal: boolean;
  /** It comes word by word from the translate service, so it needs no reveal of its own. */
  isStreamed: boolean;
};

/** The host's summary, as the record has it. */
export type SummarySource = { text: string; updatedAt: string | null };

export type GuestTranslatorOptions = {
  /** Reaches the backend with the guest's own key. */
  api: ShareApi;
  language: UiLanguage;
};

/**
 * The meeting in the guest's own language: keeps the guest's settings, translates, and reads aloud.
 * The meeting tells it what was heard; screens ask it what stands under a row.
 */
export type GuestTranslator = {
  /** As stored on this device, from the first moment on. */
  settings: Readable<GuestSettings>;
  changeSettings: (change: Partial<GuestSettings>) => void;
  /** The interface speaks another language now. */
  setLanguage: (language: UiLanguage) => void;

  /** The view has opened. Before that, nothing is stored, sent or silenced. */
  open: () => void;
  /** Called inside a press, so that the browser lets translations be heard later. */
  unlockSound: () => void;

  /** A connection has begun: `share_translation` and `tts` as "ready" brings them. */
  begin: (access: { translation: unknown; readAloud: unknown }) => void;
  /** The meeting is over: what was read aloud so far is forgotten. */
  end: () => void;
  /** A partial sentence, or a final one that the server translates. */
  hearTranslated: (segment: TranscriptSegment) => void;
  /** A final sentence that the guest's side is to translate into `targetLanguage`. */
  translate: (segment: TranscriptSegment, targetLanguage: string) => void;

  /**
   * What stands under this row now: the server's translation or the guest's own, null for none. Only
   * the row itself subscribes. One row gives the same store each time.
   */
  translationOf: (segment: TranscriptSegment) => Readable<RowTranslation | null>;
  /** Grows when translations have settled or gone; whoever searches them looks again. */
  settled: Readable<number>;

  /**
   * The host's summary may have changed, or null when the guest may not read it. When text and time
   * are those of the last call, what is shown stays.
   */
  summarise: (source: SummarySource | null) => void;
  /** In the guest's language; empty until there is one. */
  summary: Readable<string>;

  dispose: () => void;
};
