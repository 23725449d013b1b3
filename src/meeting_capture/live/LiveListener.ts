import { unreachable } from '../../foundation/unreachable';
import { redactTokens } from '../diagnostics/redactTokens';
import type { ReadAloudEngine } from '../readAloud';
import { secondsOrNull, type ServerMessage } from '../serverMessage';
import type { FinalizeResult } from './finalizeResult';
import type { ClientMessage } from '../LiveConnection';
import type { LiveMeeting, MeetingFacts } from './LiveDriver';
import type { LiveRecordingOptions } from './liveRecordingOptions';
import type { LiveSessionStore } from './LiveSessionStore';
import type { ReadAloudHandOff } from './readAloudHandOff';
import { traceSteps } from './traceSteps';
import type { TranscriptEffect } from './transcript';

type LiveListenerOptions = {
  facts: MeetingFacts;
  store: LiveSessionStore;
  readAloud: ReadAloudHandOff;
  readAloudEngine: ReadAloudEngine;
  screen: () => LiveRecordingOptions;
  send: (message: ClientMessage) => void;
  onProviderBack: () => void;
  onCompleted: (result: FinalizeResult & { completed: true }) => void;
};

/** Takes in what the server says: transcript, clock, read-aloud, and news for the screen. */
export class LiveListener {
  readonly #options: LiveListenerOptions;

  constructor(options: LiveListenerOptions) {
    this.#options = options;
  }

  /** A connection begins, with the server's names and all that was said before. */
  hearReady(
    message: ServerMessage,
    { resumed, trace }: { resumed: boolean; trace: LiveMeeting['trace'] },
  ): void {
    const { facts, store, readAloud } = this.#options;
    const { recording_id: recordingId, live_session_id: liveSessionId } = message;
    readAloud.useAccess(message.tts);
    if (typeof recordingId === 'string' && recordingId) facts.recordingId = recordingId;
    facts.liveSessionId = typeof liveSessionId === 'string' ? liveSessionId : null;
    if (resumed) trace.step(traceSteps.resumed);
    trace.step(traceSteps.ready);
    const seconds = secondsOrNull(message.duration);
    if (seconds !== null) store.clock.set(seconds, { isRunning: false });
    store.show({ recordingId: facts.recordingId });
    store.transcript.replaceFinals(message.segments);
  }

  hearMessage(message: ServerMessage): void {
    const { facts, store } = this.#options;
    if (facts.isOver || this.#isOfAnotherMeeting(message)) return;
    try {
      for (const effect of store.transcript.hear(message)) this.#apply(effect);
    } catch (error) {
      // The screen or the read-aloud failed over this message; the next ones must still be heard.
      console.error('[Velmio WS]', redactTokens(String(error)));
    }
  }

  #isOfAnotherMeeting({ recording_id, live_session_id }: ServerMessage): boolean {
    const { recordingId, liveSessionId } = this.#options.facts;
    const differs = (id: unknown, known: string | null) =>
      typeof id === 'string' && known !== null && id !== known;
    return differs(recording_id, recordingId) || differs(live_session_id, liveSessionId);
  }

  #apply(effect: TranscriptEffect) {
    const { facts, store, readAloud, screen, onProviderBack, onCompleted } = this.#options;
    switch (effect.type) {
      case 'speak':
        readAloud.speak(effect.segment, facts.recordingId ?? screen().projectId);
        break;
      case 'heard-over-read-aloud':
        this.#reportOverlap(effect.segmentId);
        break;
      case 'clock':
        // The answer to a resume can come when the user has paused again.
        store.clock.set(effect.seconds, { isRunning: effect.isRunning && !facts.isPaused });
        break;
      case 'provider-back':
        onProviderBack();
        break;
      case 'completed':
        onCompleted(effect.result);
        break;
      case 'stop-failed':
        if (facts.isStopPending) screen().onStopError?.(effect.error);
        break;
      case 'warned':
        console.warn('[Velmio WS]', redactTokens(String(effect.message)));
        break;
      case 'room-event':
        screen().onRoomEvent?.(effect.message);
        break;
      default:
        unreachable(effect);
    }
  }

  /** The server may have heard the read-aloud in place of the speaker. */
  #reportOverlap(segmentId: string) {
    const { facts, readAloudEngine, send } = this.#options;
    if (facts.isStopPending || !readAloudEngine.isTtsRecentlyActive()) return;
    const { contextState, audioSessionType } = readAloudEngine.getTtsAudioDiagnostics();
    send({
      type: 'tts_overlap',
      segment_id: segmentId,
      tts_context_state: contextState,
      audio_session_type: audioSessionType,
    });
  }
}
