import { type LiveSegment, normalizeLiveSegment, readFinalSegments } from '../liveSegment';
import {
  secondsOrNull,
  type ServerMessage,
  serverErrorText,
  serverSentence,
} from '../serverMessage';
import { type FinalizeResult, parseFinalizeResult, unconfirmedEnd } from './finalizeResult';

/** What the server's messages have told so far. */
export type LiveTranscript = {
  segments: readonly LiveSegment[];
  /** At most one: the sentence that is being said. */
  partialSegments: readonly LiveSegment[];
  /** Finals that were the app's own read-aloud, heard by the phone's microphone. */
  echoIds: ReadonlySet<string>;
  /** The server has lost its speech provider for the moment; sound waits here meanwhile. */
  providerReconnecting: boolean;
  error: string | null;
};

export const emptyTranscript: LiveTranscript = {
  segments: [],
  partialSegments: [],
  echoIds: new Set(),
  providerReconnecting: false,
  error: null,
};

/** What a message asks of the session beyond the transcript. */
export type TranscriptEffect =
  | { type: 'speak'; segment: LiveSegment }
  | { type: 'heard-over-read-aloud'; segmentId: string }
  | { type: 'clock'; seconds: number; isRunning: boolean }
  | { type: 'provider-back' }
  | { type: 'completed'; result: FinalizeResult & { completed: true } }
  | { type: 'stop-failed'; error: string }
  | { type: 'warned'; message: unknown }
  | { type: 'room-event'; message: ServerMessage };

export type Heard = { transcript: LiveTranscript; effects: readonly TranscriptEffect[] };

type Ears = {
  /** Whether a text is the app's own read-aloud. */
  isEcho: (segment: LiveSegment, flagged: boolean) => boolean;
};

const none: readonly LiveSegment[] = [];

/** Applies one message of the server to the transcript. */
export function hearMessage(
  transcript: LiveTranscript,
  message: ServerMessage,
  { isEcho }: Ears,
): Heard {
  const changed = (
    change: Partial<LiveTranscript>,
    ...effects: readonly TranscriptEffect[]
  ): Heard => ({ transcript: { ...transcript, ...change }, effects });
  const unchanged = (...effects: readonly TranscriptEffect[]): Heard => ({ transcript, effects });

  switch (message.type) {
    case 'partial_segment': {
      const segment = normalizeLiveSegment(message, { isFinal: false });
      if (isEcho(segment, message.tts_echo === true)) return changed({ partialSegments: none });
      return changed({ partialSegments: [segment] }, { type: 'speak', segment });
    }
    case 'partial_reset':
      return changed({ partialSegments: none });
    case 'segment':
      return hearFinal(transcript, message, { isEcho });
    case 'speakers_update': {
      const { segments: current, echoIds } = transcript;
      const segments = readFinalSegments(message.segments, { current, without: echoIds });
      return changed({ segments, partialSegments: none });
    }
    case 'recording_state': {
      const seconds = secondsOrNull(message.duration);
      if (seconds === null) return unchanged();
      return unchanged({ type: 'clock', seconds, isRunning: message.state === 'recording' });
    }
    case 'provider_reconnecting':
      return changed({ providerReconnecting: true });
    case 'provider_reconnected':
      return changed({ providerReconnecting: false }, { type: 'provider-back' });
    case 'done':
    case 'error': {
      const result = parseFinalizeResult(message);
      if (result?.completed) {
        const error = serverErrorText(message.error_code) ?? transcript.error;
        return changed(
          { providerReconnecting: false, partialSegments: none, error },
          { type: 'completed', result },
        );
      }
      return failed(transcript, result?.error ?? unconfirmedEnd);
    }
    case 'warning': {
      const error = serverErrorText(message.error_code) ?? seriousWarning(message.message);
      return changed(error ? { error } : {}, { type: 'warned', message: message.message });
    }
    case 'pong':
    case 'auth_refreshed':
      return unchanged();
    default:
      return unchanged({ type: 'room-event', message });
  }
}

function failed(transcript: LiveTranscript, error: string): Heard {
  const effects: TranscriptEffect[] = [{ type: 'stop-failed', error }];
  // What waited for the provider, perhaps the end itself, waits no longer.
  if (transcript.providerReconnecting) effects.push({ type: 'provider-back' });
  return { transcript: { ...transcript, providerReconnecting: false, error }, effects };
}

/** Of the warnings without a code, only those that speak of lost recognition concern the user. */
function seriousWarning(message: unknown): string | null {
  const sentence = serverSentence(message);
  return /streaming|fallback|unavailable|failed/i.test(sentence) ? sentence : null;
}

function hearFinal(transcript: LiveTranscript, message: ServerMessage, { isEcho }: Ears): Heard {
  const segment = normalizeLiveSegment(message, { isFinal: true });
  const isPartialDone = transcript.partialSegments.some(({ id }) => id === segment.id);
  const partialSegments = isPartialDone ? none : transcript.partialSegments;
  const overlap: TranscriptEffect = { type: 'heard-over-read-aloud', segmentId: segment.id };
  if (isEcho(segment, message.tts_echo === true)) {
    const echoIds = new Set(transcript.echoIds).add(segment.id);
    return { transcript: { ...transcript, partialSegments, echoIds }, effects: [overlap] };
  }
  // New sentences come at the end, so a known one is found soonest from there.
  const place = transcript.segments.findLastIndex(({ id }) => id === segment.id);
  const segments =
    place < 0 ? [...transcript.segments, segment] : transcript.segments.with(place, segment);
  return {
    transcript: { ...transcript, partialSegments, segments },
    effects: [overlap, { type: 'speak', segment }],
  };
}
