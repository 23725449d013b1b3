/*
 * Turns each server message into the next transcript plus a list of effects, and carries out none
 * of them itself. The caller must keep the returned transcript and pass it in with the next
 * message, since echo ids and the provider's state live only there. Echoes, the provider, the
 * clock, warnings and the end are handled here; what remains goes to hearWords, and what that does
 * not know leaves as a room event.
 */
import { type HeardWords, hearWords, nothingHeard, putFinal, withoutPartial } from './heardWords';
import { type LiveSegment, normalizeLiveSegment, readFinalSegments } from '../liveSegment';
import {
  secondsOrNull,
  type ServerMessage,
  serverErrorText,
  serverSentence,
  unconfirmedEnd,
} from '../serverMessage';
import { type FinalizeResult, parseFinalizeResult } from './finalizeResult';

/** What the server's messages have told so far. */
export type LiveTranscript = HeardWords & {
  /** Finals that were the app's own read-aloud, heard by the phone's microphone. */
  echoIds: ReadonlySet<string>;
  /** The server has lost its speech provider for the moment; sound waits here meanwhile. */
  providerReconnecting: boolean;
  /**
   * A recording error code or a sentence. No message sets it back to null; a later error replaces
   * it.
   */
  error: string | null;
};

export const emptyTranscript: LiveTranscript = {
  ...nothingHeard,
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

type Heard = { transcript: LiveTranscript; effects: readonly TranscriptEffect[] };

type Ears = {
  /** Whether a text is the app's own read-aloud. */
  isEcho: (segment: LiveSegment, flagged: boolean) => boolean;
};

/**
 * One shared empty array, so clearing partials that are already empty keeps the same reference.
 */
const { partialSegments: none } = nothingHeard;

/** Applies one message of the server to the transcript. */
export function hearMessage(
  transcript: LiveTranscript,
  message: ServerMessage,
  { isEcho }: Ears,
): Heard {
  // Makes a new transcript object even for an empty change, whereas unchanged hands back the one
  // it was given.
  const changed = (
    change: Partial<LiveTranscript>,
    ...effects: readonly TranscriptEffect[]
  ): Heard => ({ transcript: { ...transcript, ...change }, effects });
  const unchanged = (...effects: readonly TranscriptEffect[]): Heard => ({ transcript, effects });

  switch (message.type) {
    case 'partial_segment': {
      const segment = normalizeLiveSegment(message, { isFinal: false });
      // An echoed partial also clears the partial shown before it. Its id is not remembered; only
      // finals enter echoIds.
      if (isEcho(segment, message.tts_echo === true)) return changed({ partialSegments: none });
      return changed({ partialSegments: [segment] }, { type: 'speak', segment });
    }
    case 'segment':
      return hearFinal(transcript, message, { isEcho });
    case 'speakers_update': {
      const { segments: current, echoIds } = transcript;
      // The server's list still holds the echoes, so they are left out by id. Passing the current
      // rows lets unchanged ones stay the same objects. The similar case in hearWords knows no
      // echoes, so this one must catch the message first.
      const segments = readFinalSegments(message.segments, { current, without: echoIds });
      return changed({ segments, partialSegments: none });
    }
    case 'recording_state': {
      const seconds = secondsOrNull(message.duration);
      // Tested against null and not for falsiness, so that zero seconds can still set the clock.
      if (seconds === null) return unchanged();
      // Every state other than 'recording', also a missing one, reports a clock that stands still.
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
        // A completed end may carry an error code. Without one, an earlier error stays visible.
        const error = serverErrorText(message.error_code) ?? transcript.error;
        return changed(
          { providerReconnecting: false, partialSegments: none, error },
          { type: 'completed', result },
        );
      }
      // For these two types the parser does not return null, so the fallback only satisfies the
      // type checker.
      return failed(transcript, result?.error ?? unconfirmedEnd);
    }
    case 'warning': {
      // A code outranks the sentence. A warning with neither a code nor a serious sentence, such
      // as 'slow', leaves the earlier error alone but is still passed on as 'warned'.
      const error = serverErrorText(message.error_code) ?? seriousWarning(message.message);
      return changed(error ? { error } : {}, { type: 'warned', message: message.message });
    }
    // Named so that they do not fall through to the default and go out as room events.
    case 'pong':
    case 'auth_refreshed':
      return unchanged();
    default: {
      // Of the types hearWords knows, only 'partial_reset' gets this far; the others have their
      // own cases above.
      const words = hearWords(transcript, message);
      return words ? changed(words) : unchanged({ type: 'room-event', message });
    }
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
  // Matches parts of words in any case: 'Translation Unavailable' passes. An empty sentence
  // matches nothing and gives null.
  return /streaming|fallback|unavailable|failed/i.test(sentence) ? sentence : null;
}

/**
 * Either way the final is reported as heard over read-aloud; only one that is not an echo joins
 * the segments and is offered for speaking.
 */
function hearFinal(transcript: LiveTranscript, message: ServerMessage, { isEcho }: Ears): Heard {
  const segment = normalizeLiveSegment(message, { isFinal: true });
  const overlap: TranscriptEffect = { type: 'heard-over-read-aloud', segmentId: segment.id };
  if (isEcho(segment, message.tts_echo === true)) {
    // Copied before adding, because emptyTranscript and earlier transcripts share the old set.
    const echoIds = new Set(transcript.echoIds).add(segment.id);
    // Removes the partial only if it has this id; another sentence under way stays.
    const partialSegments = withoutPartial(transcript.partialSegments, segment.id);
    return { transcript: { ...transcript, partialSegments, echoIds }, effects: [overlap] };
  }
  return {
    transcript: { ...transcript, ...putFinal(transcript, segment) },
    effects: [overlap, { type: 'speak', segment }],
  };
}
