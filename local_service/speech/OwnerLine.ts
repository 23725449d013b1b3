/*
 * Runs the speech protocol for a meeting's owner over one connection. `begin` has to come first,
 * since until then the rules count sound and messages as breaches. Afterwards sound and text pass
 * the rules and reach the meeting, and what it hears is said back on the line. A breach is
 * reported, yet the input still takes effect; only text that can't be read as a client message is
 * dropped.
 */
import { readAloudAccess } from '../readAloud/readAloud.ts';
import type { Person } from '../records.ts';
import type { World } from '../world.ts';
import { type ClientMessage, clientMessage, parseJson, reasonOf } from './clientMessages.ts';
import type { EndingFault } from './faults.ts';
import type { LineEnd } from './LineEnd.ts';
import { LineRules } from './LineRules.ts';
import type { LiveMeeting } from './LiveMeeting.ts';
import type { Member } from './Room.ts';

const endingTakesMs = 300;

type OwnerLineOptions = {
  end: LineEnd;
  world: World;
  /** Where the client's page comes from. */
  origin: string;
  owner: Person;
  meeting: LiveMeeting;
  reportBreach: (reason: string) => void;
};

/** A meeting over one connection of its owner: answers the client and holds it to the rules. */
export class OwnerLine {
  readonly end: LineEnd;
  readonly meeting: LiveMeeting;
  readonly #options: OwnerLineOptions;
  readonly #rules = new LineRules();
  readonly #member: Member;
  #messages = 0;

  constructor(options: OwnerLineOptions) {
    this.#options = options;
    this.end = options.end;
    this.meeting = options.meeting;
    this.#member = {
      person: options.owner,
      // Bound to this line by arrow functions, as the room takes `say` off the member and calls it
      // without its object.
      say: (event) => this.end.say(event),
      dismiss: () => this.end.close(1000),
    };
  }

  begin(differences: object = {}) {
    const { meeting } = this;
    this.#rules.ready();
    // The meeting opens while this event is being put together. What that tells the others goes
    // out before `ready`, and the room adds this line too late for it to hear its own arrival.
    this.end.say({
      type: 'ready',
      recording_id: meeting.record.id,
      live_session_id: meeting.open(this.#options.owner, this.#member),
      duration: meeting.seconds,
      segments: meeting.segments,
      tts: readAloudAccess(this.#options.origin),
      ...differences,
    });
  }

  leave() {
    // Must be the very object given to `open`: the meeting compares by identity, so a line already
    // replaced leaves without taking the host away.
    this.meeting.leave(this.#member);
  }

  hearSound(sound: Buffer) {
    this.end.note({ from: 'client', sound: { frames: 1, frameBytes: sound.length } });
    this.#report(this.#rules.checkSound(sound.length));
    this.meeting.sound.append(sound);
    this.hearSpeech(sound.length);
  }

  hearSpeech(byteCount: number) {
    for (const segment of this.meeting.hear(byteCount)) this.end.say(segment);
  }

  hearText(text: string) {
    const read = clientMessage.safeParse(parseJson(text));
    if (!read.success) {
      this.#report(reasonOf(read.error));
      return;
    }
    const message = read.data;
    const { type } = message;
    this.end.note({ from: 'client', message: type === 'auth_refresh' ? { type } : message });
    this.#messages += 1;
    this.#report(this.#rules.checkMessage(message));
    this.#answer(message);
  }

  #answer(message: ClientMessage) {
    const { world, owner } = this.#options;
    const { meeting } = this;
    switch (message.type) {
      case 'ping':
        return this.end.say({ type: 'pong' });
      case 'auth_refresh':
        if (!world.speech.takeToken(owner.id, world.tokens.numberOf(message.token)))
          this.#report('"auth_refresh" with a token that is not newly issued');
        return this.end.say({ type: 'auth_refreshed' });
      case 'pause':
      case 'resume':
        return this.end.say(meeting.setState(message.type === 'pause' ? 'paused' : 'recording'));
      case 'audio_source_changed':
        return this.#changeSource(message.generation);
      case 'reconfigure':
        meeting.settings = message;
        return;
      case 'stop':
        return this.finish(world.speech.endingFaults.shift());
      case 'note_create':
      case 'participant_moderate':
      case 'summary_updated':
        return meeting.room.obey(message, this.#member, world.speech.roomFaults.shift());
      case 'audio_stats':
      case 'tts_overlap':
    }
  }

  /** Each change has a name of its own; only a new connection begins with the last one again. */
  #changeSource(generation: string) {
    // The names outlive a connection. With a and b known, b in the first message of a new line is
    // passed over, while a, or b later on, is reported and added again.
    const { sources } = this.meeting;
    const isRepeated = this.#messages === 1 && sources.at(-1) === generation;
    if (isRepeated) return;
    if (sources.includes(generation)) this.#report('A source of sound is announced twice');
    sources.push(generation);
  }

  /**
   * Ends in two stages: the unfinished sentence at once, the rest after `afterMs`. A cut, or
   * `times` of 0, stops before the second, so the meeting's record isn't closed here.
   */
  finish({ afterMs = endingTakesMs, times = 1, isCut = false, done }: EndingFault = {}) {
    const { meeting } = this;
    for (const segment of meeting.hearLast()) this.end.say(segment);
    if (isCut) return this.end.cut();
    if (times === 0) return;
    this.end.after(afterMs, () => {
      // Comes before the record is read, as it settles the status. Fields of `done` still win over
      // the record's, and nulls are left out.
      meeting.end(done);
      const { id, status, error_code: code } = meeting.record;
      const failure = status === 'error' && { error_code: code };
      const message = { status, recording_id: id, ...failure, ...done };
      const fields = Object.entries(message).filter(([, value]) => value !== null);
      for (let time = 0; time < times; time += 1)
        this.end.say({ type: 'done', ...Object.fromEntries(fields) });
      this.end.close(1000);
    });
  }

  loseProvider(forMs: number) {
    // The rules measure from here. With `forMs` of 3000, a frame after 800 ms is judged as usual,
    // but one after 1500 ms is a breach unless `stop` comes next. After the return, the first
    // sound needn't have the length of a frame.
    this.#rules.provider({ isAway: true });
    this.end.say({ type: 'provider_reconnecting', attempt: 1 });
    this.end.after(forMs, () => {
      this.#rules.provider({ isAway: false });
      this.end.say({ type: 'provider_reconnected' });
    });
  }

  #report(reason: string | null) {
    if (reason) this.#options.reportBreach(reason);
  }
}
