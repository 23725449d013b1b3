import type { UiLanguage } from '../../foundation/language/uiLanguage';
import type { ChatTurn, MeetingChatAnswer } from '../../foundation/records/chat';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { type Readable, Store } from '../../foundation/stores/Store';
import type { GuestSettings } from './guestSettings';
import type { GuestSnapshot } from './GuestSnapshot';
import type { GuestTranslator, GuestTranslatorOptions, RowTranslation } from './GuestTranslator';
import { ShareApi } from './ShareApi';

export type GuestMeetingOptions = { token: string; language: UiLanguage };

export type GuestMeetingServices = {
  createTranslator: (options: GuestTranslatorOptions) => GuestTranslator;
};

/**
 * A shared meeting as a guest follows it: from the link over the waiting room to its end. Owns the
 * guest's key, both connections and all that was heard; leaves texts to the screens. For another link
 * it takes another one.
 */
export class GuestMeeting implements Readable<GuestSnapshot> {
  /** Whole seconds; apart from the snapshot, since it changes every second. */
  readonly clock: Readable<number> = new Store(0);
  readonly #state: Store<GuestSnapshot>;
  readonly #api: ShareApi;
  readonly #translator: GuestTranslator;

  constructor({ token, language }: GuestMeetingOptions, services: GuestMeetingServices) {
    this.#api = new ShareApi(token);
    this.#translator = services.createTranslator({ api: this.#api, language });
    this.#state = new Store<GuestSnapshot>({
      stage: 'loading',
      recording: null,
      problem: null,
      isJoining: false,
      isEnded: false,
      isFollowing: false,
      showsLive: false,
      isWaitingForOwner: false,
      isConnected: false,
      hostNotice: null,
      rows: [],
      partial: null,
      participants: [],
      summary: '',
      settings: this.#translator.settings.getSnapshot(),
    });
  }

  readonly getSnapshot = (): GuestSnapshot => this.#state.getSnapshot();
  readonly subscribe = (listener: () => void): (() => void) => this.#state.subscribe(listener);

  /** Begins; a second call does nothing. */
  readonly open = (): void => this.#translator.open();

  /** Asks to be let in. Never fails: what goes wrong is the snapshot's `problem`. */
  readonly join = async (displayName: string): Promise<void> => {
    await this.#api.join(displayName.trim());
  };

  readonly setSettings = (change: Partial<GuestSettings>): void =>
    this.#translator.changeSettings(change);

  readonly setLanguage = (language: UiLanguage): void => this.#translator.setLanguage(language);

  /** Fails when there is no answer; the chat panel tells the guest. */
  readonly ask = (message: string, history: readonly ChatTurn[]): Promise<MeetingChatAnswer> =>
    this.#api.ask({ message, history });

  /** What stands under one row; only that row subscribes. */
  readonly translationOf = (row: TranscriptSegment): Readable<RowTranslation | null> =>
    this.#translator.translationOf(row);

  /** Grows when translations have come or gone, for whoever searches them. */
  get translationsSettled(): Readable<number> {
    return this.#translator.settled;
  }

  readonly dispose = (): void => this.#translator.dispose();
}
