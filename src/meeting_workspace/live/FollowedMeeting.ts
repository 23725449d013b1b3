import { isSessionLive } from '../../foundation/meeting/activeMeeting';
import type { MeetingNote, MeetingParticipant } from '../../foundation/records/meeting';
import type { RecordingStatus } from '../../foundation/records/recording';
import { derive, type Readable, watch } from '../../foundation/stores/Store';
import {
  createLiveViewerFeed,
  type LiveViewerFeed,
  type ViewedMeeting,
} from '../../meeting_capture/liveViewerFeed';
import { segmentsForSummary } from '../../meeting_capture/meetingContext';
import {
  readErrorCode,
  secondsOrNull,
  type ServerMessage,
} from '../../meeting_capture/serverMessage';
import type { LiveState } from '../desk/LiveSource';
import type { MeetingDesk } from '../desk/MeetingDesk';

const summaryReadEveryMs = 5000;
const summaryReads = 12;

type FollowedParts = Pick<
  MeetingDesk,
  'record' | 'facts' | 'clock' | 'notes' | 'people' | 'commands' | 'summaries' | 'hearRoomEvent'
>;

/** Reads along while somebody else runs the meeting. */
export class FollowedMeeting {
  readonly feed: LiveViewerFeed;
  readonly #parts: FollowedParts;
  #stopReading = () => {};

  constructor(parts: FollowedParts, recordingId: string, createFeed = createLiveViewerFeed) {
    this.#parts = parts;
    this.feed = createFeed(recordingId, {
      onReady: this.#takeRoom,
      onRoomEvent: (event) => parts.hearRoomEvent(event),
      onDone: this.#end,
      onDropped: this.#onDropped,
    });
  }

  /** Until the returned function is called. */
  readonly open = (): (() => void) => {
    const { record, facts } = this.#parts;
    const isOthers = derive(
      [record, facts],
      (recording, { isOwner, isFileMeeting }) =>
        recording?.status === 'uploading' && !isOwner && !isFileMeeting,
    );
    const end = watch(isOthers, (isOn) => (isOn ? this.feed.start() : this.feed.stop()));
    return () => {
      end();
      this.#stopReading();
      this.feed.stop();
    };
  };

  readonly #takeRoom = ({ participants, notes }: ServerMessage): void => {
    // Whole lists of the server's own records.
    if (Array.isArray(participants)) {
      this.#parts.people.participants.replace(participants as MeetingParticipant[]);
    }
    if (Array.isArray(notes)) this.#parts.notes.notes.replace(notes as MeetingNote[]);
  };

  readonly #onDropped = (): void => {
    const { record, commands } = this.#parts;
    const recording = record.getSnapshot();
    // The time of notes that are written meanwhile.
    const { elapsedSeconds } = this.feed.getSnapshot();
    if (recording) record.take({ ...recording, duration_seconds: elapsedSeconds });
    commands.giveUp();
  };

  readonly #end = ({ status, error_code: code, duration }: ServerMessage): void => {
    const { record, people, commands, summaries } = this.#parts;
    const recording = record.getSnapshot();
    if (!recording) return;
    const isSummaryDue = summaries.newCount.getSnapshot() >= segmentsForSummary;
    record.take({
      ...recording,
      status: typeof status === 'string' ? (status as RecordingStatus) : 'done',
      error_code: readErrorCode(code),
      duration_seconds: secondsOrNull(duration) ?? recording.duration_seconds ?? 0,
    });
    people.sendHome();
    commands.giveUp();
    // The transcript and all else follow by themselves, now that the meeting is over.
    record.load({ background: true }).catch(() => undefined);
    if (isSummaryDue) this.#awaitSummary(recording.last_summary_at);
  };

  /** The host has the whole meeting summed up when the room is closed, and nobody is told of it. */
  #awaitSummary(before: string | null | undefined) {
    const { clock, record } = this.#parts;
    let reads = 0;
    this.#stopReading();
    this.#stopReading = clock.every(summaryReadEveryMs, () => {
      const hasCome = record.getSnapshot()?.last_summary_at !== before;
      if (hasCome || reads === summaryReads) return this.#stopReading();
      reads += 1;
      record.load({ background: true }).catch(() => undefined);
    });
  }
}

/** One meeting has one source of words: the user's own session, or that of whoever runs it. */
export const joinLiveStates = (
  own: Readable<LiveState>,
  feed: Readable<ViewedMeeting>,
): Readable<LiveState> =>
  derive([own, feed], (session, viewed) => {
    const hasBeenViewed = viewed.isOn || viewed.state !== 'unknown';
    if (isSessionLive(session.state) || !hasBeenViewed) return session;
    if (!viewed.isOn && session.state !== 'idle') return session;
    const { segments, partialSegments, elapsedSeconds, isConnected, state, notice } = viewed;
    return {
      ...session,
      state: 'idle',
      segments,
      partialSegments,
      elapsedSeconds,
      following: isConnected && state !== 'unknown' ? state : null,
      hostRecordingNotice: isConnected ? notice : null,
    };
  });
