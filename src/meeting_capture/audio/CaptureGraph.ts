/*
 * Builds and takes down the audio nodes of one meeting. A microphone enters at one fixed node: the
 * analyser or, if there is shared sound, a gain before the mix. Swapping it replaces only the
 * source in front of that node, so the rest of the graph stays connected. Stops, replacements and
 * the final cleanup may overlap, and a counter raised by each stop tells a slow replacement that
 * it came too late.
 */
import type { acquireMicrophone } from './acquireMicrophone';
import type { AudioCapture, MicrophoneReplacement } from './AudioCapture';
import { holdMicrophone } from './audioSession';
import { type BlockReader, createBlockReader } from './blockReader';
import { liveAudioTrack, stopTracks } from './mediaStreams';

type GraphParts = {
  mode: AudioCapture['mode'];
  audioContext: AudioContext;
  microphone: MediaStream;
  inputTrack: MediaStreamTrack;
  /** The sound of a tab or of the system, to be mixed in. */
  shared: MediaStream | null;
  acquire: typeof acquireMicrophone;
};

const workletsEndWithinMs = 100;

const replacementAborted = () =>
  new DOMException('Microphone replacement aborted: capture stopped.', 'AbortError');

/** The audio nodes of one meeting. Owns every stream it was given and the context. */
export class CaptureGraph implements AudioCapture {
  readonly mode: AudioCapture['mode'];
  readonly audioContext: AudioContext;
  readonly analyser: AnalyserNode;
  /**
   * With shared sound this is the output of the mix and stays the same object for the whole
   * meeting. Without it, this is the microphone's own stream and changes with each replacement.
   */
  stream: MediaStream;
  inputTrack: MediaStreamTrack;

  readonly #acquire: typeof acquireMicrophone;
  /** Where every microphone enters: the analyser, or the mix before it. */
  readonly #entry: AudioNode;
  readonly #isMixed: boolean;
  /**
   * What `cleanup` has to undo besides the microphone, in the order in which it was set up.
   */
  readonly #releases: (() => void)[] = [];
  #microphone: MediaStream | null = null;
  #source: MediaStreamAudioSourceNode | null = null;
  /**
   * Set only while a new microphone's first sound is awaited.
   */
  #probe: BlockReader | null = null;
  /** Raised by every stop, so that a slower replacement sees that it was overtaken. */
  #generation = 0;
  #isCleanedUp = false;

  constructor({ mode, audioContext, microphone, inputTrack, shared, acquire }: GraphParts) {
    this.mode = mode;
    this.audioContext = audioContext;
    this.inputTrack = inputTrack;
    this.#acquire = acquire;
    this.analyser = audioContext.createAnalyser();
    // An analyser has half as many bins as its FFT size: 1024 / 2 = 512.
    this.analyser.fftSize = 1024;
    this.#isMixed = shared !== null;
    // Null without shared sound; the two lines below then fall back to the bare microphone and the
    // analyser. The entry must be set before `#adopt`, which connects the source to it.
    const mix = shared && this.#mixWith(shared);
    this.stream = mix?.stream ?? microphone;
    this.#entry = mix?.microphoneGain ?? this.analyser;
    this.#adopt(microphone, inputTrack);
    this.#releases.push(holdMicrophone());
  }

  /**
   * The state is checked as well because the context can be closed without `cleanup`.
   */
  get #isStopped(): boolean {
    return this.#isCleanedUp || this.audioContext.state === 'closed';
  }

  /**
   * May be called with no microphone open. The counter rises even then, so a replacement that is
   * still waiting for its microphone is given up.
   */
  stopMicrophone(): void {
    this.#generation += 1;
    this.#probe?.close();
    this.#probe = null;
    this.#source?.disconnect();
    this.#source = null;
    if (this.#microphone) stopTracks(this.#microphone);
    this.#microphone = null;
  }

  async replaceMicrophone({ deviceId, signal, onFirstFrame }: MicrophoneReplacement) {
    if (this.#isStopped || signal?.aborted) throw replacementAborted();
    // Phones open only one microphone at a time.
    this.stopMicrophone();
    // Read after the stop, which has just raised it. If a first replacement holds 1 and a second
    // begins meanwhile, the counter stands at 2; when the first stream arrives, 1 is not 2, and
    // that stream is released with an "AbortError".
    const generation = this.#generation;
    // If this fails, the error goes to the caller and the capture is left without a microphone, as
    // the old one is already released.
    const stream = await this.#acquire({ deviceId, signal });
    const isOvertaken = this.#isStopped || signal?.aborted || generation !== this.#generation;
    const track = liveAudioTrack(stream);
    if (isOvertaken || !track) {
      // The stream isn't adopted yet, so `stopMicrophone` wouldn't know of it and the microphone
      // would stay open.
      stopTracks(stream);
      throw isOvertaken
        ? replacementAborted()
        : new Error('Replacement microphone stream is not active.');
    }
    try {
      const source = this.#adopt(stream, track);
      if (!this.#isMixed) this.stream = stream;
      if (onFirstFrame) this.#awaitFirstFrame(source, onFirstFrame);
    } catch (error) {
      // `#adopt` notes the stream before it builds the node, so this releases the microphone even
      // when building fails.
      this.stopMicrophone();
      throw error;
    }
  }

  cleanup(): void {
    // Makes a second call harmless.
    if (this.#isCleanedUp) return;
    this.#isCleanedUp = true;
    this.stopMicrophone();
    // Undone in reverse: the hold on the microphone is given up before the mix is taken apart.
    // `splice(0)` empties the list at the same time.
    for (const release of this.#releases.splice(0).reverse()) release();
    // Closed before its worklets have ended, the context would stay in memory for ever.
    setTimeout(() => {
      // The browser may have closed the context by itself.
      if (this.audioContext.state !== 'closed') this.audioContext.close().catch(() => {});
    }, workletsEndWithinMs);
  }

  #adopt(stream: MediaStream, track: MediaStreamTrack): MediaStreamAudioSourceNode {
    this.#microphone = stream;
    this.inputTrack = track;
    const source = this.audioContext.createMediaStreamSource(stream);
    this.#source = source;
    source.connect(this.#entry);
    return source;
  }

  /**
   * Listens beside the normal path: the source feeds the probe as well as the entry. At the first
   * block the probe is closed and unplugged before the caller is told, so it is told once. If the
   * microphone is stopped earlier, `stopMicrophone` closes the probe.
   */
  #awaitFirstFrame(source: AudioNode, onFirstFrame: () => void) {
    const probe = createBlockReader(this.audioContext, () => {
      probe.close();
      source.disconnect(probe.input);
      this.#probe = null;
      onFirstFrame();
    });
    this.#probe = probe;
    source.connect(probe.input);
  }

  #mixWith(shared: MediaStream) {
    const { audioContext: context } = this;
    const output = context.createMediaStreamDestination();
    const mix = context.createGain();
    mix.connect(output);
    // The analyser hears the same sum as the recorded output, so the level meter covers the shared
    // sound too.
    mix.connect(this.analyser);

    // Two voices at full level would be clipped.
    const [microphoneGain, sharedGain] = [context.createGain(), context.createGain()];
    for (const gain of [microphoneGain, sharedGain]) {
      // Samples of 0.6 on both sides add up to 0.9 instead of 1.2, where full scale is 1.
      gain.gain.value = 0.75;
      gain.connect(mix);
    }
    const source = context.createMediaStreamSource(shared);
    source.connect(sharedGain);

    // The microphone's own source isn't in this list, because `stopMicrophone` has disconnected it
    // by then.
    this.#releases.push(() => {
      for (const node of [source, microphoneGain, sharedGain, mix]) node.disconnect();
      stopTracks(shared);
      stopTracks(output.stream);
    });
    return { stream: output.stream, microphoneGain };
  }
}
