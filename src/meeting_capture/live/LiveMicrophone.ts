import type { AudioCapture } from '../audio/AudioCapture';
import { type BlockReader, createBlockReader } from '../audio/blockReader';
import { resumeAudioContext } from '../audio/resumeAudioContext';
import type { CaptureTrace } from '../diagnostics/captureTrace';
import type { CaptureVitals } from './captureHealth';
import { traceSteps } from './traceSteps';

export type MicrophoneChange = { deviceId: string | null; label: string | null };

type LiveMicrophoneOptions = {
  capture: AudioCapture;
  deviceId: string | null;
  trace: CaptureTrace;
  onBlock: (samples: Float32Array) => void;
  /** The former microphone is let go; sound of another follows. */
  onExchange: () => void;
  newId: () => string;
  readBlocks?: typeof createBlockReader;
};

export const changeAborted = () => new DOMException('Microphone change aborted.', 'AbortError');

/**
 * The microphone of a running meeting: its sound in blocks, its recovery and its exchange for
 * another. A change that a newer one overtakes ends with an "AbortError" and leaves no trace.
 */
export class LiveMicrophone {
  readonly capture: AudioCapture;
  readonly #options: LiveMicrophoneOptions;
  readonly #readBlocks: typeof createBlockReader;
  #reader: BlockReader;
  #source: MediaStreamAudioSourceNode | null = null;
  #change: AbortController | null = null;
  #isDisconnected = false;
  #skipsNextBlock = false;
  #deviceId: string | null;

  /** Names the sound's source for the server, which so notices a change; null before any change. */
  generation: string | null = null;
  blocksProcessed = 0;

  constructor(options: LiveMicrophoneOptions) {
    this.#options = options;
    this.#readBlocks = options.readBlocks ?? createBlockReader;
    this.capture = options.capture;
    this.#deviceId = options.deviceId;
    this.#reader = this.#openReader();
    this.#connectSource();
  }

  /** False when shared sound is mixed in, which goes on when the microphone is lost. */
  get isOnlySource(): boolean {
    return this.capture.mode === 'input_only';
  }

  get isChanging(): boolean {
    return this.#change !== null;
  }

  /** The former microphone was released and no other one works yet. */
  get isDisconnected(): boolean {
    return this.#isDisconnected;
  }

  get deviceId(): string | null {
    return this.#deviceId;
  }

  get vitals(): CaptureVitals {
    const { inputTrack, audioContext } = this.capture;
    return {
      trackState: inputTrack.readyState,
      isTrackMuted: inputTrack.muted,
      contextState: audioContext.state,
      blocksProcessed: this.blocksProcessed,
    };
  }

  /** Gets a lost microphone back: same device, same place in the meeting. */
  async recover({ isForced = false } = {}): Promise<void> {
    await resumeAudioContext(this.capture.audioContext);
    if (this.isChanging || this.#isDisconnected || !this.isOnlySource) return;
    if (this.capture.inputTrack.readyState !== 'ended' && !isForced) return;
    await this.capture.replaceMicrophone({ deviceId: this.#deviceId });
    this.#connectSource();
  }

  async change({ deviceId, label }: MicrophoneChange): Promise<{ label: string }> {
    const { capture } = this;
    const isSame = (deviceId || null) === (this.#deviceId || null);
    const works =
      !this.isChanging && !this.#isDisconnected && capture.inputTrack.readyState === 'live';
    if (isSame && works) return { label: capture.inputTrack.label };

    this.#change?.abort(changeAborted());
    const change = new AbortController();
    this.#change = change;
    const { trace } = this.#options;
    const generation = this.#options.newId();
    const newName = label || deviceId || 'default';
    this.#release({ deviceId, newName });
    try {
      await capture.replaceMicrophone({
        deviceId,
        signal: change.signal,
        onFirstFrame: () => {
          if (!change.signal.aborted) trace.step(traceSteps.firstFrame(generation));
        },
      });
      if (change.signal.aborted) throw changeAborted();
      if (this.isOnlySource) this.#connectSource();
      this.generation = generation;
      this.#isDisconnected = false;
      this.#skipsNextBlock = true;
      const newLabel = capture.inputTrack.label;
      trace.step(traceSteps.connectedNew(newLabel || newName));
      trace.step(traceSteps.changed(generation));
      return { label: newLabel };
    } catch (error) {
      trace.step(traceSteps.changeFailed, error);
      if (this.#change === change && !change.signal.aborted) capture.stopMicrophone();
      throw error;
    } finally {
      if (this.#change === change) this.#change = null;
    }
  }

  /** Lets the old microphone go before the new one is asked for: phones open only one. */
  #release({ deviceId, newName }: { deviceId: string | null; newName: string }) {
    const { trace } = this.#options;
    const oldName = this.capture.inputTrack.label || this.#deviceId || 'default';
    this.#isDisconnected = true;
    this.#skipsNextBlock = true;
    this.#deviceId = deviceId;
    this.#reader.close();
    this.#source?.disconnect();
    this.capture.stopMicrophone();
    this.#options.onExchange();
    trace.step(traceSteps.changing(oldName, newName));
    trace.step(traceSteps.disconnected(oldName));
    trace.step(traceSteps.connectingNew);
    this.#reader = this.#openReader();
    if (!this.isOnlySource) this.#connectSource();
  }

  #openReader(): BlockReader {
    return this.#readBlocks(this.capture.audioContext, (samples) => this.#hear(samples));
  }

  #connectSource() {
    this.#source?.disconnect();
    this.#source = this.capture.audioContext.createMediaStreamSource(this.capture.stream);
    this.#source.connect(this.#reader.input);
  }

  #hear(samples: Float32Array) {
    this.blocksProcessed += 1;
    const isSilenced = this.isOnlySource && (this.isChanging || this.#isDisconnected);
    if (isSilenced) return;
    if (this.#skipsNextBlock) {
      this.#skipsNextBlock = false;
      return;
    }
    this.#options.onBlock(samples);
  }

  /** Completes when all sound up to now has been handed out. */
  catchUp(): Promise<void> {
    return this.#reader.catchUp();
  }

  close(): void {
    this.#change?.abort(changeAborted());
    this.#change = null;
    this.#reader.close();
    this.#source?.disconnect();
  }
}
