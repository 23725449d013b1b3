import { detailText, httpStatus } from '../../foundation/api/failures';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ChatTurn, MeetingChatAnswer } from '../../foundation/records/chat';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { derive, type Readable, Store, watch } from '../../foundation/stores/Store';
import { HostRecording } from '../../meeting_capture/HostRecording';
import { PartialExpiry } from '../../meeting_capture/PartialExpiry';
import type { ServerMessage } from '../../meeting_capture/serverMessage';
import { goesOnWithinMs } from '../desk/meetingFacts';
import {
  type GuestEffect,
  type GuestFacts,
  hearMeeting,
  hearWaitingRoom,
  loseLine,
  nothingKnown,
} from './GuestFacts';
import { mergeRows, shownPartial } from './guestRows';
import { readGuestKey, storeGuestKey } from './guestKey';
import { type GuestServices, guestServices } from './guestServices';
import { activeTarget, type GuestSettings } from './guestSettings';
import type { GuestProblem, GuestSnapshot } from './GuestSnapshot';
import type { GuestTranslator, RowTranslation } from './GuestTranslator';
import { guestView } from './guestView';
import { ShareApi } from './ShareApi';
import { ShareLine, type ShareLineListener } from './ShareLine';

type GuestMeetingOptions = {
  /** The token of the link, trimmed. */
  token: string;
  language: UiLanguage;
};

/** What the app itself is doing, whatever the server has told. */
type Progress = {
  isLoading: boolean;
  isJoining: boolean;
  isConnected: boolean;
  problem: GuestProblem | null;
};

const unavailable = 'Share link is unavailable.';
/**
 * How often the record is read again: no message tells those who wait that the meeting is over, nor
 * anybody that a finished one goes on.
 */
const renewEveryMs = 10_000;
const unexpectedRecording = { code: 4002, reason: 'Unexpected recording' };

/**
 * A shared meeting as a guest follows it: from the link over the waiting room to its end. Owns the
 * guest's key, the line to the server and all that was heard; leaves texts to the screens. Each
 * link needs its own.
 */
export class GuestMeeting implements Readable<GuestSnapshot> {
  /** The meeting's length in whole seconds. In the snapshot it would change that every second. */
  readonly clock: Readable<number>;
  readonly getSnapshot: () => GuestSnapshot;
  readonly subscribe: (listener: () => void) => () => void;

  readonly #services: GuestServices;
  readonly #api: ShareApi;
  readonly #translator: GuestTranslator;
  readonly #facts = new Store<GuestFacts>(nothingKnown);
  readonly #progress = new Store<Progress>({
    isLoading: true,
    isJoining: false,
    isConnected: false,
    problem: null,
  });
  readonly #host: HostRecording;
  readonly #partialExpiry: PartialExpiry;
  #line: { name: string; line: ShareLine } | null = null;
  #loads = 0;
  #stopRenewing: (() => void) | null = null;
  /** When this guest saw the meeting end: undefined while it runs, -Infinity if over before. */
  #endedAtMs: number | undefined = -Infinity;
  /** The language of translations that the server was last told; undefined before that. */
  #toldLanguage: string | null | undefined;
  #releases: (() => void)[] = [];

  constructor({ token, language }: GuestMeetingOptions, services = guestServices) {
    this.#services = services;
    this.#api = new ShareApi(token);
    this.#api.guestKey = readGuestKey(token);
    this.#translator = services.createTranslator({ api: this.#api, language });
    this.#host = new HostRecording(services.clock);
    this.#partialExpiry = new PartialExpiry(services.clock, () =>
      this.#facts.patch({ partials: [] }),
    );
    this.clock = derive([this.#host], ({ elapsedSeconds }) => elapsedSeconds);
    const shown = this.#deriveSnapshot();
    this.getSnapshot = shown.getSnapshot;
    this.subscribe = shown.subscribe;
  }

  /** Derived in steps: the rows would otherwise be merged again with every partial sentence. */
  #deriveSnapshot(): Readable<GuestSnapshot> {
    const { settings, summary } = this.#translator;
    const facts = this.#facts;
    const rows = derive(
      [
        derive([facts], ({ storedRows }) => storedRows),
        derive([facts], ({ liveRows }) => liveRows),
        derive([settings], activeTarget),
      ],
      mergeRows,
    );
    const notice = derive([this.#host], (host) => host.notice);
    return derive(
      [facts, this.#progress, rows, notice, settings, summary],
      ({ recording, partials, participants }, progress, all, hostNotice, chosen, translated) => {
        const { isRunning: _, ...view } = guestView(recording, progress.isLoading);
        return {
          ...view,
          recording,
          problem: progress.problem,
          isJoining: progress.isJoining,
          isConnected: progress.isConnected,
          hostNotice: view.isFollowing ? hostNotice : null,
          rows: all,
          partial: shownPartial(all, partials[0]),
          participants,
          summary: translated || recording?.meeting_summary || '',
          settings: chosen,
        };
      },
    );
  }

  /** Starts to follow the meeting; a second call does nothing. */
  readonly open = (): void => {
    if (this.#releases.length > 0) return;
    this.#translator.open();
    this.#releases = [
      watch(this.#facts, this.#follow),
      watch(this.#translator.settings, this.#tellLanguage),
    ];
    void this.#load();
  };

  async #load(): Promise<void> {
    const load = ++this.#loads;
    const isCurrent = () => load === this.#loads;
    this.#progress.patch({ isLoading: true });
    try {
      // A browser takes such a token for a folder, and would ask another address.
      if (!this.#api.isUsable) throw new Error(unavailable);
      const recording = await this.#api.load();
      if (!isCurrent()) return;
      this.#settle('load');
      this.#facts.patch({ recording });
    } catch (error) {
      if (isCurrent())
        this.#progress.patch({ problem: { type: 'load', text: detailText(error, unavailable) } });
    } finally {
      if (isCurrent()) this.#progress.patch({ isLoading: false });
    }
  }

  #keepRenewing(isOn: boolean) {
    if (isOn)
      this.#stopRenewing ??= this.#services.clock.every(renewEveryMs, () => void this.#renew());
    else {
      this.#stopRenewing?.();
      this.#stopRenewing = null;
    }
  }

  async #renew(): Promise<void> {
    if (this.#progress.getSnapshot().isLoading) return;
    const load = ++this.#loads;
    try {
      const recording = await this.#api.load({ background: true, fresh: true });
      if (load !== this.#loads) return;
      this.#settle('load');
      this.#facts.patch({ recording });
    } catch (error) {
      // Any other failure is no matter: the next try comes soon.
      if (httpStatus(error) !== 404 || load !== this.#loads) return;
      this.#progress.patch({ problem: { type: 'load', text: detailText(error, unavailable) } });
      this.#facts.patch({ recording: null });
    }
  }

  /** Drops the answer to a load that is still on its way: what the line tells is newer. */
  #outdateLoad() {
    this.#loads += 1;
    this.#progress.patch({ isLoading: false });
  }

  /** Asks to be let in. Never fails: what goes wrong is the snapshot's `problem`. */
  readonly join = async (displayName: string): Promise<void> => {
    const name = displayName.trim();
    if (this.#progress.getSnapshot().isJoining) return;
    if (!name) return this.#progress.patch({ problem: { type: 'name_missing' } });
    const { translationEnabled, ttsEnabled } = this.#translator.settings.getSnapshot();
    if (translationEnabled && ttsEnabled) this.#translator.unlockSound();
    this.#progress.patch({ isJoining: true, problem: null });
    try {
      const { guest_key: key, participant } = await this.#api.join(name);
      storeGuestKey(this.#api.token, key);
      // The screen may have gone meanwhile; the next one finds the stored key.
      if (this.#releases.length === 0) return;
      this.#api.guestKey = key;
      const { recording } = this.#facts.getSnapshot();
      if (recording) this.#facts.patch({ recording: { ...recording, participant } });
      void this.#load();
    } catch (error) {
      const text = detailText(error, 'Could not send join request.');
      this.#progress.patch({ problem: { type: 'join', text } });
    } finally {
      this.#progress.patch({ isJoining: false });
    }
  };

  #settle(type: GuestProblem['type']) {
    if (this.#progress.getSnapshot().problem?.type === type)
      this.#progress.patch({ problem: null });
  }

  /** Keeps the line, the clock and the translator in step with what is known. */
  readonly #follow = (facts: GuestFacts): void => {
    const { recording } = facts;
    const { stage, isEnded, isFollowing, isRunning } = guestView(recording, false);
    this.#partialExpiry.follow(facts.partials);
    // Once the meeting is heard, its messages tell the time.
    if (!facts.hasBegun) this.#host.apply('recording', recording?.duration_seconds);
    this.#host.setHeard(isRunning && facts.hasBegun);
    this.#translator.summarise(
      stage === 'accepted'
        ? { text: recording?.meeting_summary ?? '', updatedAt: recording?.last_summary_at ?? null }
        : null,
    );
    const isWaiting = stage === 'waiting' && !isEnded;
    if (!isWaiting) this.#settle('waiting_room');
    const nowMs = this.#services.clock.monotonicMs();
    if (isEnded) this.#endedAtMs ??= nowMs;
    else if (recording) this.#endedAtMs = undefined;
    const mayGoOn = isEnded && nowMs - (this.#endedAtMs ?? nowMs) < goesOnWithinMs;
    // A host who has turned the link off may turn it on again.
    const isLinkOff = recording === null && this.#progress.getSnapshot().problem?.type === 'load';
    this.#keepRenewing(isWaiting || mayGoOn || isLinkOff);
    this.#keepLine(
      this.#api.guestKey === '' ? null : isFollowing ? 'meeting' : isWaiting ? 'lobby' : null,
    );
  };

  #keepLine(room: 'meeting' | 'lobby' | null) {
    const { guestKey, pathToken } = this.#api;
    const name = room && `${room} ${guestKey}`;
    if (name === (this.#line?.name ?? null)) return;
    this.#line?.line.close();
    const query = `guest_key=${encodeURIComponent(guestKey)}`;
    const path = `/api/v1/ws/share/${pathToken}${room === 'lobby' ? '/lobby' : ''}?${query}`;
    const listener = room === 'lobby' ? this.#inWaitingRoom : this.#inMeeting;
    this.#line = name ? { name, line: new ShareLine(path, listener, this.#services) } : null;
    // This changes the facts, which leads here again: the new line must be known by then.
    this.#loseLine();
  }

  readonly #inWaitingRoom: ShareLineListener = {
    onOpen: () => this.#settle('waiting_room'),
    onMessage: (message) => {
      const before = this.#facts.getSnapshot();
      const facts = hearWaitingRoom(before, message);
      if (facts === before) return;
      this.#outdateLoad();
      this.#settle('load');
      this.#facts.set(facts);
    },
    onLost: ({ hasOpened }) => {
      if (!hasOpened) this.#progress.patch({ problem: { type: 'waiting_room' } });
    },
  };

  readonly #inMeeting: ShareLineListener = {
    onOpen: () => {
      this.#progress.patch({ isConnected: true });
      this.#toldLanguage = undefined;
      this.#tellLanguage(this.#translator.settings.getSnapshot());
    },
    onMessage: (message) => this.#hear(message),
    onLost: ({ hasOpened }) => {
      this.#loseLine();
      // The line does not say why it is refused.
      if (!hasOpened) this.#keepRenewing(true);
    },
  };

  #loseLine() {
    this.#progress.patch({ isConnected: false });
    const { partials, liveSessionId } = this.#facts.getSnapshot();
    if (partials.length > 0 || liveSessionId) this.#facts.set(loseLine(this.#facts.getSnapshot()));
  }

  #hear(message: ServerMessage) {
    const { facts, effects } = hearMeeting(this.#facts.getSnapshot(), message);
    if (effects.some(({ type }) => type === 'wrong_meeting')) {
      this.#line?.line.leave(unexpectedRecording.code, unexpectedRecording.reason);
      return;
    }
    this.#outdateLoad();
    // "ready" also brings access to translation, which its summary may need at once.
    for (const effect of effects) this.#act(effect);
    this.#facts.set(facts);
  }

  #act(effect: GuestEffect) {
    switch (effect.type) {
      case 'wrong_meeting': // left before
        return;
      case 'access':
        return this.#translator.begin(effect);
      case 'host':
        return this.#host.apply(effect.state, effect.duration, effect);
      case 'translated':
        return this.#translator.hearTranslated(effect.row);
      case 'to_translate':
        return this.#translator.translate(effect.row, effect.language);
      case 'over':
        this.#host.apply('recording', effect.duration);
        return this.#translator.end();
    }
  }

  /** Tells the server which language this guest reads translations in. */
  readonly #tellLanguage = ({ translationEnabled, targetLanguage }: GuestSettings): void => {
    const language = translationEnabled ? targetLanguage : null;
    if (!this.#progress.getSnapshot().isConnected || language === this.#toldLanguage) return;
    this.#toldLanguage = language;
    this.#line?.line.send({ type: 'set_translation_language', translation_language: language });
  };

  readonly setSettings = (change: Partial<GuestSettings>): void =>
    this.#translator.changeSettings(change);

  readonly setLanguage = (language: UiLanguage): void => this.#translator.setLanguage(language);

  /** Rejects when there is no answer; the chat panel then tells the guest. */
  readonly ask = (message: string, history: readonly ChatTurn[]): Promise<MeetingChatAnswer> =>
    this.#api.ask({ message, history });

  /** The translation of one row; only that row subscribes. */
  readonly translationOf = (row: TranscriptSegment): Readable<RowTranslation | null> =>
    this.#translator.translationOf(row);

  /** Changes when translations have come or gone, so that a search looks again. */
  get translationsSettled(): Readable<number> {
    return this.#translator.settled;
  }

  readonly dispose = (): void => {
    for (const release of this.#releases.splice(0)) release();
    this.#loads += 1;
    this.#keepRenewing(false);
    this.#line?.line.close();
    this.#line = null;
    this.#partialExpiry.dispose();
    this.#host.dispose();
    this.#translator.dispose();
  };
}
