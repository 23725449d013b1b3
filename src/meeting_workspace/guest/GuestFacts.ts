import { isRecord } from '../../foundation/isRecord';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { RecordingStatus } from '../../foundation/records/recording';
import type { TranscriptSegment } from '../../foundation/records/transcript';
import { secondsOrNull, type ServerMessage } from '../../meeting_capture/serverMessage';
import { keepSameRows, keepUnstored, keyOf, readLiveRow, readStoredRow } from './guestRows';
import type { SharedRecording } from './SharedRecording';

type Rows = readonly TranscriptSegment[];

/** What the server has told a guest so far. */
export type GuestFacts = {
  recording: SharedRecording | null;
  /** The id of the host's present session; empty while it isn't known. */
  liveSessionId: string;
  /** True once the server has sent the state of the meeting. */
  hasBegun: boolean;
  /** The stored rows as the last "ready" message brought them. */
  storedRows: Rows;
  /** Finished sentences heard live that are not in `storedRows`. */
  liveRows: Rows;
  /** The sentence that is being said; at most one. */
  partials: Rows;
  participants: readonly MeetingParticipant[];
};

const none: Rows = [];

export const nothingKnown: GuestFacts = {
  recording: null,
  liveSessionId: '',
  hasBegun: false,
  storedRows: none,
  liveRows: none,
  partials: none,
  participants: [],
};

/** What a message asks for besides a change of the facts. */
export type GuestEffect =
  /** The line leads to another meeting. */
  | { type: 'wrong_meeting' }
  | { type: 'access'; translation: unknown; readAloud: unknown }
  | { type: 'host'; state: unknown; duration: unknown; announce: boolean }
  | { type: 'translated'; row: TranscriptSegment }
  | { type: 'to_translate'; row: TranscriptSegment; language: string }
  | { type: 'over'; duration: unknown };

type Told = { facts: GuestFacts; effects: readonly GuestEffect[] };

const textOr = <Other>(value: unknown, other: Other) => (typeof value === 'string' ? value : other);

const readParticipant = (value: unknown): MeetingParticipant | null =>
  isRecord(value) && typeof value.id === 'string' && value.id
    ? (value as MeetingParticipant) // the server sends whole ones
    : null;

const isShared = (value: unknown): value is SharedRecording =>
  isRecord(value) && typeof value.recording_id === 'string' && typeof value.status === 'string';

const isForeign = (known: string | undefined, named: unknown): boolean =>
  Boolean(known) && Boolean(named) && named !== known;

/** Applies one message of the waiting room, which tells whether the guest is let in. */
export function hearWaitingRoom(facts: GuestFacts, message: ServerMessage): GuestFacts {
  if (message.type === 'ready' && isShared(message.meeting))
    return { ...facts, recording: message.meeting };
  const participant =
    message.type === 'participant_updated' && readParticipant(message.participant);
  return participant && facts.recording
    ? { ...facts, recording: { ...facts.recording, participant } }
    : facts;
}

/** Applies one message of the meeting itself. */
export function hearMeeting(facts: GuestFacts, message: ServerMessage): Told {
  const unchanged: Told = { facts, effects: [] };
  const { recording, liveSessionId } = facts;
  if (!recording) return unchanged;
  const isOfAnother = isForeign(recording.recording_id, message.recording_id);
  if (message.type === 'ready')
    return isOfAnother ? { facts, effects: [{ type: 'wrong_meeting' }] } : begin(facts, message);
  if (isOfAnother) return unchanged;
  if (message.type === 'owner_connection') return hearOwner(facts, message);
  if (isForeign(liveSessionId, message.live_session_id)) return unchanged;

  const changed = (change: Partial<GuestFacts>, ...effects: readonly GuestEffect[]): Told => ({
    facts: { ...facts, ...change },
    effects,
  });
  switch (message.type) {
    case 'recording_state':
      return { facts, effects: [hostDoes(message.state, message.duration, { announce: true })] };
    case 'partial_segment': {
      const row = readLiveRow(message, recording, { isFinal: false });
      return changed({ partials: [row] }, { type: 'translated', row });
    }
    case 'partial_reset':
      return changed({ partials: none });
    case 'segment':
      return hearSentence(facts, recording, message);
    case 'participant_joined':
    case 'participant_left':
    case 'participant_updated': {
      const participant = readParticipant(message.participant);
      return participant
        ? changed({ participants: place(facts.participants, participant) })
        : unchanged;
    }
    case 'summary_update':
      return changed({
        recording: {
          ...recording,
          meeting_summary: textOr(message.text, ''),
          meeting_summary_language: textOr(message.language, recording.meeting_summary_language),
          last_summary_at: textOr(message.updated_at, recording.last_summary_at),
        },
      });
    case 'done':
      return hearEnd(facts, recording, message);
    default:
      return unchanged;
  }
}

const hostDoes = (state: unknown, duration: unknown, { announce = false } = {}): GuestEffect => ({
  type: 'host',
  state,
  duration,
  announce,
});

/** Applies "ready", which begins each line and brings the whole transcript. */
function begin(facts: GuestFacts, message: ServerMessage): Told {
  const { recording } = facts;
  const { meeting, recording_state: state, duration } = message;
  const isHostThere =
    message.live_owner_connected ?? (isRecord(meeting) ? meeting.live_owner_connected : undefined);
  const participants = Array.isArray(message.participants)
    ? message.participants.map(readParticipant).filter((one) => one !== null)
    : facts.participants;
  const self = participants.find(({ id }) => id === recording?.participant?.id);
  const storedRows = Array.isArray(message.segments)
    ? keepSameRows(facts.storedRows, message.segments.filter(isRecord).map(readStoredRow))
    : facts.storedRows;
  return {
    facts: {
      ...facts,
      hasBegun: true,
      liveSessionId: textOr(message.live_session_id, ''),
      partials: none,
      storedRows,
      liveRows: keepUnstored(facts.liveRows, storedRows),
      participants,
      recording: recording && {
        ...recording,
        ...(typeof isHostThere === 'boolean' && { live_owner_connected: isHostThere }),
        ...(self && { participant: self }),
      },
    },
    effects: [
      { type: 'access', translation: message.share_translation, readAloud: message.tts },
      hostDoes(state, duration),
    ],
  };
}

function hearOwner(facts: GuestFacts, message: ServerMessage): Told {
  const { live_owner_connected: isThere, live_session_id: sessionId } = message;
  // The host may be back on a new line before the old one closes, and is then not gone.
  const isOldLine = !isThere && facts.liveSessionId !== '' && sessionId !== facts.liveSessionId;
  if (isOldLine) return { facts, effects: [] };
  return {
    facts: {
      ...facts,
      liveSessionId: isThere ? textOr(sessionId, '') : facts.liveSessionId,
      partials: none,
      recording: facts.recording && { ...facts.recording, live_owner_connected: isThere === true },
    },
    effects: [hostDoes(message.recording_state, message.duration)],
  };
}

function hearSentence(facts: GuestFacts, recording: SharedRecording, message: ServerMessage): Told {
  const row = readLiveRow(message, recording, { isFinal: true });
  const key = keyOf(row);
  const { liveRows, partials } = facts;
  // New sentences come at the end, so a known one is found soonest from there.
  const held = liveRows.findLastIndex((other) => other.id === row.id || keyOf(other) === key);
  const provider = message.share_translation_provider;
  const language = textOr(message.share_translation_target_language, '');
  return {
    facts: {
      ...facts,
      liveRows: held < 0 ? [...liveRows, row] : liveRows.with(held, row),
      partials: partials.some(({ id }) => id === row.id) ? none : partials,
    },
    effects: [
      provider === 'DRAVIK' && language
        ? { type: 'to_translate', row, language }
        : { type: 'translated', row },
    ],
  };
}

function hearEnd(facts: GuestFacts, recording: SharedRecording, message: ServerMessage): Told {
  const { status, error_code: code, duration } = message;
  return {
    facts: {
      ...facts,
      partials: none,
      participants: facts.participants.map((one) => ({ ...one, connected: false })),
      recording: {
        ...recording,
        status: textOr(status, 'done') as RecordingStatus, // screens show unknown ones as they are
        error_code: (code ?? null) as SharedRecording['error_code'], // read by `recordingErrorMessage`
        duration_seconds: secondsOrNull(duration) ?? recording.duration_seconds ?? 0,
      },
    },
    effects: [{ type: 'over', duration }],
  };
}

/** The list of participants has only those who were let in. */
function place(
  participants: readonly MeetingParticipant[],
  participant: MeetingParticipant,
): readonly MeetingParticipant[] {
  const index = participants.findIndex(({ id }) => id === participant.id);
  const isIn = participant.status === 'accepted';
  if (index < 0) return isIn ? [...participants, participant] : participants;
  return isIn ? participants.with(index, participant) : participants.toSpliced(index, 1);
}

/** Forgets the host's session and the unfinished sentence: both may be others on the next line. */
export const loseLine = (facts: GuestFacts): GuestFacts => ({
  ...facts,
  partials: none,
  liveSessionId: '',
});
