/** Stand-ins for the browser's audio, for tests that need no sound. */

export function fakeMicrophone({ deviceId = 'desk', state = 'live' } = {}): MediaStream {
  // `stop` changes this same object, so `isReleased` and `liveAudioTrack` see the new state
  // through any stream that holds the track.
  const track = {
    kind: 'audio',
    label: deviceId,
    readyState: state,
    getSettings: () => ({ deviceId }),
    stop() {
      track.readyState = 'ended';
    },
  };
  const tracks = [track as unknown as MediaStreamTrack];
  return { getTracks: () => tracks, getAudioTracks: () => tracks } as MediaStream;
}

export const isReleased = (stream: MediaStream): boolean =>
  stream.getTracks().every(({ readyState }) => readyState === 'ended');

/** Nodes that only know what feeds them; `hear` lets the classic reader deliver a block. */
export function fakeAudioContext() {
  const processors: { onaudioprocess: ((event: object) => void) | null }[] = [];
  // Each call builds a separate node with its own 'mix' stream, so stopping one leaves the others
  // live.
  const node = () => ({
    gain: { value: 1 },
    stream: fakeMicrophone({ deviceId: 'mix' }),
    connect() {},
    disconnect() {},
  });
  // There is no `audioWorklet` here, so `loadBlockReader` returns at once and `createBlockReader`
  // falls back to the script processor that `hear` can drive.
  const context = {
    state: 'running',
    createAnalyser: node,
    createGain: node,
    createMediaStreamSource: node,
    createMediaStreamDestination: node,
    createScriptProcessor() {
      const processor = { ...node(), onaudioprocess: null };
      // The reader sets its handler on this same object later; once closed, the handler is null
      // and `hear` skips it.
      processors.push(processor);
      return processor;
    },
    close() {
      context.state = 'closed';
      return Promise.resolve();
    },
  };
  const buffer = { getChannelData: () => new Float32Array(4096) };
  return {
    context: context as unknown as AudioContext,
    hear: () =>
      processors.forEach((processor) =>
        processor.onaudioprocess?.({ inputBuffer: buffer, outputBuffer: buffer }),
      ),
  };
}
