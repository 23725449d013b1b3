/** An error that the browser gives, or a question that nobody answers while this is set. */
export type MicrophoneFault =
  | 'NotAllowedError'
  | 'NotFoundError'
  | 'NotReadableError'
  | 'unanswered';

declare global {
  interface Window {
    microphones: {
      fault: MicrophoneFault | null;
      tracks: MediaStreamTrack[];
      contexts: AudioContext[];
      /** All sound that the browser has handed to the page. */
      blocks: Float32Array[];
      /** When each of these came. */
      blockTimes: number[];
    };
  }
}

/** Stands between a page and its microphones. Runs in the page, before its own scripts. */
export function guardMicrophones() {
  const guard: Window['microphones'] = {
    fault: null,
    tracks: [],
    contexts: [],
    blocks: [],
    blockTimes: [],
  };
  window.microphones = guard;
  window.AudioContext = class extends AudioContext {
    constructor(options?: AudioContextOptions) {
      super(options);
      guard.contexts.push(this);
    }
  };
  window.AudioWorkletNode = class extends AudioWorkletNode {
    constructor(...options: ConstructorParameters<typeof AudioWorkletNode>) {
      super(...options);
      this.port.addEventListener('message', ({ data }) => {
        guard.blocks.push(data);
        guard.blockTimes.push(Date.now());
      });
    }
  };
  const { mediaDevices } = navigator;
  const open = mediaDevices.getUserMedia.bind(mediaDevices);
  mediaDevices.getUserMedia = async ({ audio } = {}) => {
    while (guard.fault === 'unanswered') await new Promise((wait) => setTimeout(wait, 20));
    if (guard.fault) throw new DOMException('The microphone failed.', guard.fault);
    // A browser takes a tone for noise and would muffle it.
    const asItIs = { echoCancellation: false, noiseSuppression: false, autoGainControl: false };
    const stream = await open({ audio: { ...(typeof audio === 'object' && audio), ...asItIs } });
    guard.tracks.push(...stream.getTracks());
    return stream;
  };
}
