import { apiClient } from '../../foundation/api/apiClient';
import type { MeetingNote, MeetingParticipant } from '../../foundation/records/meeting';
import type { Recording, RecordingStatus } from '../../foundation/records/recording';
import { derive, watch } from '../../foundation/stores/Store';
import type { LiveViewerFeed } from '../../meeting_capture/createLiveViewerFeed';
import { segmentsForSummary } from '../../meeting_capture/setup/meetingContext';
import {
  readErrorCode,
  secondsOrNull,
  type ServerMessage,
} from '../../meeting_capture/serverMessage';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingNotes } from '../room/MeetingNotes';
import type { MeetingPeople } from '../room/MeetingPeople';
import type { MeetingSummaries } from './MeetingSummaries';

const summaryReadEveryMs = 5000;
const summaryReads = 12;

type FollowedParts = DeskContext & {
  feed: LiveViewerFeed;
  notes: MeetingNotes;
  people: MeetingPeople;
  summaries: MeetingSummaries;
};

/** Follows the meeting while somebody else runs it. */
export class FollowedMeeting {
  readonly #parts: FollowedParts;
  #stopReading = () => {};

  constructor(parts: FollowedParts) {
    this.#parts = parts;
  }

  /** Begins; the returned function ends it. */
  readonly open = (): (() => void) => {
    const { record, facts, feed } = this.#parts;
    const isOthers = derive(
      [record, facts],
      (recording, { isReader, isFileMeeting }) =>
        recording?.status === 'uploading' && isReader && !isFileMeeting,
    );
    const end = watch(isOthers, (isOn) => (isOn ? feed.start() : feed.stop()));
    return () => {
      end();
      this.#stopReading();
      feed.stop();
    };
  };

  /** Takes people and notes from the room that has just been entered. */
  readonly takeRoom = ({ participants, notes }: ServerMessage): void => {
    // The server sends whole lists, in the form of its stored records.
    if (Array.isArray(participants)) {
      this.#parts.people.participants.replace(participants as MeetingParticipant[]);
    }
    if (Array.isArray(notes)) this.#parts.notes.notes.replace(notes as MeetingNote[]);
    // It was the user's own, but a colleague may have resumed it: then it can't go on here.
    if (this.#parts.facts.getSnapshot().isOwner) this.#findHost().catch(() => undefined);
  };

  /** The room does not tell who runs the meeting. */
  async #findHost() {
    const { record } = this.#parts;
    const { data } = await apiClient.get<Recording>(record.path, { background: true, fresh: true });
    const recording = record.getSnapshot();
    const { live_operator_id } = data;
    if (recording && recording.live_operator_id !== live_operator_id)
      record.take({ ...recording, live_operator_id });
  }

  readonly handleDrop = (): void => {
    const { record, feed, commands } = this.#parts;
    const recording = record.getSnapshot();
    // Notes that are written until the line is back take their time from the record.
    const { elapsedSeconds } = feed.getSnapshot();
    if (recording) record.take({ ...recording, duration_seconds: elapsedSeconds });
    commands.giveUp();
  };

  /** The host has ended the meeting. */
  readonly handleEnd = ({ status, error_code: code, duration }: ServerMessage): void => {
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
    const { clock, record, summaries } = this.#parts;
    let reads = 0;
    this.#stopReading();
    summaries.isGenerating.set(true);
    const stopTimer = clock.every(summaryReadEveryMs, () => {
      const hasCome = record.getSnapshot()?.last_summary_at !== before;
      if (hasCome || reads === summaryReads) return this.#stopReading();
      reads += 1;
      record.load({ background: true }).catch(() => undefined);
    });
    this.#stopReading = () => {
      stopTimer();
      summaries.isGenerating.set(false);
    };
  }
}
