import { randomBytes } from 'node:crypto';
import { noteFor } from '../meeting/noteFor.ts';
import type { Meeting, MeetingContents, Person } from '../records.ts';
import { serverTime } from '../serverTime.ts';
import { bytesPerSecond, ReceivedSound } from './ReceivedSound.ts';
import { Recognizer } from './Recognizer.ts';
import { type Member, Room, type RoomEvent } from './Room.ts';
import { asSpoken, asStored, type SpokenSegment } from './SpokenSegment.ts';
import { type RecognitionSettings, scriptedTalk, type Talk } from './talk.ts';

type Outcome = {
  status?: string | undefined;
  error_code?: unknown;
  auto_finalized_reason?: string | undefined;
};

type LiveMeetingOptions = {
  settings?: RecognitionSettings;
  talk?: Talk;
  /** Its host is a colleague who goes on talking as long as somebody follows. */
  isTalkative?: boolean;
};

const untranslated: RecognitionSettings = {
  speech_languages: ['en'],
  translation_mode: 'one_way',
  translation_language: null,
  translation_language_a: null,
  translation_language_b: null,
};

const longestGapMs = 1000;

/** A meeting while it is held: hears its host, keeps every sentence, and tells whoever follows. */
export class LiveMeeting {
  readonly record: Meeting;
  readonly room: Room;
  readonly sound = new ReceivedSound();
  /** Every name under which the client has announced a source of sound. */
  readonly sources: string[] = [];
  readonly #contents: MeetingContents;
  readonly #recognizer: Recognizer;
  /** The host's line; null while it is broken, or when a colleague speaks who needs none. */
  #hostLine: Member | null = null;
  #sessionId = '';
  #state: 'recording' | 'paused' = 'recording';
  readonly #isTalkative: boolean;
  #talkedAtMs = 0;

  constructor(
    record: Meeting,
    contents: MeetingContents,
    { settings = untranslated, talk = scriptedTalk, isTalkative = false }: LiveMeetingOptions,
  ) {
    this.record = record;
    this.room = new Room(record, contents);
    this.#contents = contents;
    this.#isTalkative = isTalkative;
    this.#recognizer = new Recognizer({
      settings,
      talk,
      sentences: contents.segments.length,
      seconds: Math.max(record.duration_seconds ?? 0, contents.segments.at(-1)?.end ?? 0),
    });
  }

  set settings(settings: RecognitionSettings) {
    this.#recognizer.settings = settings;
  }

  get seconds() {
    return this.#recognizer.seconds;
  }

  get sentences() {
    return this.#contents.segments.length;
  }

  get segments(): SpokenSegment[] {
    return this.#contents.segments.map(asSpoken);
  }

  /** Where the meeting stands, for whoever joins it or hears of its host. */
  get standing() {
    return {
      recording_id: this.record.id,
      live_session_id: this.#sessionId,
      live_owner_connected: this.record.live_owner_connected === true,
      recording_state: this.#state,
      duration: this.seconds,
    };
  }

  /** What a follower gets when the line stands. */
  welcome(reader: Person): RoomEvent {
    const { participants, notes } = this.#contents;
    return {
      type: 'ready',
      ...this.standing,
      segments: this.segments,
      participants,
      notes: notes.map((note) => noteFor(reader, note, this.record)),
    };
  }

  /** The host has come, for the first time or again. */
  open(host: Person, line: Member | null) {
    // There is room for one host's line, and the former gets no word of it.
    const former = this.#hostLine;
    this.#hostLine = line;
    if (former !== line) former?.dismiss?.();
    this.#state = 'recording';
    this.#sessionId = randomBytes(16).toString('hex');
    Object.assign(this.record, {
      status: 'uploading',
      live_operator_id: host.id,
      live_owner_connected: true,
      ended_at: null,
      error_code: null,
      error_message: null,
      auto_finalized_reason: null,
    });
    // First of all: until they know the new session, the others take nothing from it.
    this.#tellStanding();
    if (line) this.room.join(line);
    else this.room.see(host, { connected: true });
    return this.#sessionId;
  }

  /** A line is gone. The meeting waits for its host, unless another line has taken over. */
  leave(line: Member) {
    if (this.#hostLine === line) this.loseHost();
    this.room.leave(line);
  }

  loseHost() {
    this.#hostLine = null;
    if (!this.record.live_owner_connected) return;
    this.record.live_owner_connected = false;
    this.#tellStanding();
  }

  #tellStanding() {
    this.#tellFollowers({ type: 'owner_connection', ...this.standing });
  }

  setState(state: 'recording' | 'paused'): RoomEvent {
    this.#state = state;
    const message = { type: 'recording_state', state, duration: this.seconds };
    this.#tellFollowers(message);
    return message;
  }

  hear(byteCount: number): SpokenSegment[] {
    return this.#keep(this.#recognizer.hear(byteCount));
  }

  /** What a talkative host has said since the last time; while nobody listens, that is nothing. */
  talkOn() {
    const passedMs = Date.now() - this.#talkedAtMs;
    this.#talkedAtMs = Date.now();
    const isTalking =
      this.#isTalkative && this.record.live_owner_connected && this.#state === 'recording';
    if (isTalking && passedMs <= longestGapMs) this.hear((passedMs / 1000) * bytesPerSecond);
  }

  /** The sentence in which the meeting ended. */
  hearLast(): SpokenSegment[] {
    return this.#keep(this.#recognizer.finish());
  }

  #keep(heard: SpokenSegment[]) {
    const { segments } = this.#contents;
    for (const segment of heard) {
      if (segment.type === 'segment')
        segments.push(asStored(segment, segments.length, this.record));
      this.#tellFollowers(segment);
    }
    this.record.duration_seconds = Math.floor(this.seconds);
    return heard;
  }

  summarise(text: string) {
    const updated_at = serverTime();
    Object.assign(this.record, {
      meeting_summary: text,
      meeting_summary_language: 'en',
      meeting_summary_cursor_sequence: this.sentences - 1,
      last_summary_at: updated_at,
    });
    this.room.tell({ type: 'summary_update', text, updated_at, language: 'en' });
  }

  end({ status, error_code: code, auto_finalized_reason: reason }: Outcome = {}) {
    const { record } = this;
    // A microphone that failed for good may have been reported before.
    if (record.status !== 'error') record.status = status === 'error' ? 'error' : 'done';
    Object.assign(record, {
      live_owner_connected: false,
      ended_at: serverTime(),
      duration_seconds: Math.floor(this.seconds),
      ...(typeof code === 'number' && { error_code: code }),
      ...(reason && { auto_finalized_reason: reason }),
    });
    for (const participant of this.#contents.participants) participant.connected = false;
    this.#tellFollowers(this.farewell());
  }

  /** What a follower hears at the end, or when coming too late. */
  farewell() {
    const { status, error_code, duration_seconds: duration } = this.record;
    return { type: 'done', status, error_code: error_code ?? null, duration };
  }

  /** The host's own line says the same in its own time. */
  #tellFollowers(message: RoomEvent) {
    this.room.tell(message, { except: this.#hostLine });
  }
}
