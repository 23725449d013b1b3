import type { CaptureLog } from '../local_service/speech/captureLog.ts';
import type {
  EndingFault,
  FollowingFault,
  LineFault,
  LiveFault,
  OpeningFault,
  RoomFault,
} from '../local_service/speech/faults.ts';
import type { ColleaguesAct } from '../local_service/speech/colleague.ts';
import type { LineEntry } from '../local_service/speech/SpeechDesk.ts';

/** The way to the service's control path. */
export type Transport = {
  post: (path: string, body: object) => Promise<unknown>;
  get: (path: string) => Promise<Buffer>;
};

/** The speech server as one test sees it: what it has heard, and all that can go wrong with it. */
export class SpeechControl {
  readonly #transport: Transport;

  constructor(transport: Transport) {
    this.#transport = transport;
  }

  /** A meeting of the sample account that waits to be recorded. */
  createMeeting(name = 'Weekly review', projectId = 'harbour-logistics') {
    return this.#transport.post('speech/meetings', { name, project_id: projectId }) as Promise<{
      id: string;
      project_id: string;
    }>;
  }

  /** A running meeting of a colleague, who does only what `letColleague` says. */
  startColleaguesMeeting(email = 'minh@velmio.example', name = 'Yard round') {
    return this.#transport.post('speech/colleagues-meetings', { email, name }) as Promise<{
      id: string;
      project_id: string;
    }>;
  }

  /** Lets whoever runs this meeting do something. */
  letColleague(meetingId: string, act: ColleaguesAct) {
    return this.#transport.post(`speech/meetings/${meetingId}/act`, act);
  }

  /** Befalls the connections of all who follow a colleague's meeting now. */
  nowToFollowers(fault: LineFault) {
    return this.#transport.post('speech/followers/now', fault);
  }

  /** Befalls the next connection with which somebody follows a colleague's meeting. */
  nextFollowing(fault: FollowingFault) {
    return this.#transport.post('speech/followers/next-opening', fault);
  }

  /** Befalls the connection that is open now. */
  now(fault: LiveFault) {
    return this.#transport.post('speech/now', fault);
  }

  /** Befalls the next connection; several calls befall as many. */
  nextOpening(fault: OpeningFault) {
    return this.#transport.post('speech/next-opening', fault);
  }

  /** Befalls the next "stop". */
  nextEnding(fault: EndingFault) {
    return this.#transport.post('speech/next-ending', fault);
  }

  /** Befalls the next room command. */
  nextRoomAnswer(type: RoomFault) {
    return this.#transport.post('speech/next-room-answer', { type });
  }

  /** What went over all lines so far, the oldest first. */
  journal() {
    return this.#read<LineEntry[]>('speech/journal');
  }

  captureLog(meetingId: string) {
    return this.#read<CaptureLog>(`speech/meetings/${meetingId}/capture-log`);
  }

  /** All sound that arrived, as a WAV file. */
  sound(meetingId: string) {
    return this.#transport.get(`speech/meetings/${meetingId}/sound`);
  }

  /** When each message of sound came, and its length in bytes. */
  arrivals(meetingId: string) {
    return this.#read<[atMs: number, bytes: number][]>(`speech/meetings/${meetingId}/arrivals`);
  }

  async #read<Answer>(path: string): Promise<Answer> {
    return JSON.parse((await this.#transport.get(path)).toString()) as Answer;
  }
}
