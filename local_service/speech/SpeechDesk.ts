import type { Meeting, MeetingContents } from '../records.ts';
import type { CaptureLog } from './captureLog.ts';
import type {
  EndingFault,
  FollowingFault,
  LineFault,
  LiveFault,
  OpeningFault,
  RoomFault,
} from './faults.ts';
import { LiveMeeting } from './LiveMeeting.ts';

/** One step of a connection: a message, a run of equal frames of sound, or its opening and end. */
export type LineEntry = {
  at: string;
  connection: number;
  from: 'client' | 'server';
  message?: { type: string; [field: string]: unknown };
  sound?: { frames: number; frameBytes: number };
  event?: string;
  /** With which a connection opened, without its token. */
  query?: Record<string, string>;
};

type OpenLine = {
  end: { isOpen: boolean };
  meeting: LiveMeeting;
  /** Lets something happen to it. */
  strike: (fault: LiveFault) => void;
};

const longestJournal = 20_000;

/** The speech server's side of one world: its live meetings, and what shall go wrong in them. */
export class SpeechDesk {
  readonly meetings = new Map<string, LiveMeeting>();
  readonly journal: LineEntry[] = [];
  readonly #captureLogs = new Map<string, CaptureLog>();
  /** The latest connection that was accepted. */
  line: OpenLine | null = null;
  /** The open connections of those who follow a meeting of another. */
  readonly followers = new Set<{ strike: (fault: LineFault) => void }>();
  connections = 0;
  readonly openingFaults: OpeningFault[] = [];
  readonly followingFaults: FollowingFault[] = [];
  readonly endingFaults: EndingFault[] = [];
  readonly roomFaults: RoomFault[] = [];
  /** By person: the number of the token that the speech server took last. */
  readonly #lastTokens = new Map<string, number>();

  /** The meeting as it is held; it is taken up where its record and contents stand. */
  meetingOf(
    record: Meeting,
    contents: MeetingContents,
    options: ConstructorParameters<typeof LiveMeeting>[2],
  ): LiveMeeting {
    const known = this.meetings.get(record.id);
    if (known) return known;
    const meeting = new LiveMeeting(record, contents, options);
    this.meetings.set(record.id, meeting);
    return meeting;
  }

  captureLogOf(recordingId: string): CaptureLog {
    const log = this.#captureLogs.get(recordingId) ?? { sessions: [], steps: [], errorStacks: [] };
    this.#captureLogs.set(recordingId, log);
    return log;
  }

  /** Whether the token is good and newer than the last one; it then becomes the last. */
  takeToken(personId: string, number: number | null): boolean {
    if (number === null || number <= (this.#lastTokens.get(personId) ?? 0)) return false;
    this.#lastTokens.set(personId, number);
    return true;
  }

  write(entry: Omit<LineEntry, 'at'>) {
    const last = this.journal.at(-1);
    const continues =
      last?.sound &&
      last.connection === entry.connection &&
      last.sound.frameBytes === entry.sound?.frameBytes;
    if (continues) {
      last.sound!.frames += 1;
      return;
    }
    this.journal.push({ at: new Date().toISOString(), ...entry });
    if (this.journal.length > longestJournal) this.journal.shift();
  }
}
