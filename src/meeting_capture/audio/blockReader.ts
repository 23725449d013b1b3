import { type Clock, systemClock } from '../../foundation/clock';
import collectorUrl from './blocks.worklet.ts?worker&url';

/** Hands out the sound that enters `input` in blocks of 4096 mono samples, each a buffer of its own. */
export type BlockReader = {
  readonly input: AudioNode;
  /** Completes when all sound up to now was handed out, the unfinished block included. */
  catchUp(): Promise<void>;
  /** After this no block is delivered, nor any that was already on its way. */
  close(): void;
};

type OnBlock = (samples: Float32Array) => void;

const blockLength = 4096;
const loadLimitMs = 3000;
/** Ends the wait for a context that the system has suspended, which never answers. */
const catchUpLimitMs = 500;

const contextsWithCollector = new WeakSet<BaseAudioContext>();

/**
 * Loads the collector that reads sound on the audio thread. Never fails: without it, readers work
 * on the page itself, which loses sound whenever the page freezes.
 */
export async function loadBlockReader(
  context: AudioContext,
  clock: Clock = systemClock,
): Promise<void> {
  const worklet: AudioWorklet | undefined = context.audioWorklet;
  if (!worklet) return;
  let stopTimer = () => {};
  const limit = new Promise<void>((resolve) => {
    stopTimer = clock.after(loadLimitMs, resolve);
  });
  const loaded = worklet.addModule(collectorUrl).then(
    () => void contextsWithCollector.add(context),
    () => {},
  );
  await Promise.race([loaded, limit]);
  stopTimer();
}

export function createBlockReader(context: AudioContext, onBlock: OnBlock): BlockReader {
  return contextsWithCollector.has(context)
    ? readBesidePage(context, onBlock)
    : readOnPage(context, onBlock);
}

function readBesidePage(context: AudioContext, onBlock: OnBlock): BlockReader {
  const node = new AudioWorkletNode(context, 'block-collector', {
    channelCount: 1,
    channelCountMode: 'explicit',
    outputChannelCount: [1],
  });
  /** Resolves each "catch-up" question; the answers come in the order of the questions. */
  const waiting: (() => void)[] = [];
  node.port.onmessage = ({ data }: MessageEvent<Float32Array | 'caught-up'>) => {
    if (data === 'caught-up') waiting.shift()?.();
    else if (data.length > 0) onBlock(data);
  };
  // The node's output is silent, but browsers only run what leads to the loudspeaker.
  node.connect(context.destination);
  return {
    input: node,
    catchUp: () =>
      new Promise((resolve) => {
        const stopTimer = systemClock.after(catchUpLimitMs, resolve);
        waiting.push(() => {
          stopTimer();
          resolve();
        });
        node.port.postMessage('catch-up');
      }),
    close() {
      node.port.onmessage = null;
      node.port.postMessage('close');
      node.disconnect();
    },
  };
}

function readOnPage(context: AudioContext, onBlock: OnBlock): BlockReader {
  const node = context.createScriptProcessor(blockLength, 1, 1);
  node.onaudioprocess = ({ inputBuffer, outputBuffer }) => {
    outputBuffer.getChannelData(0).fill(0);
    // The browser uses its buffer again for the next block.
    onBlock(inputBuffer.getChannelData(0).slice());
  };
  node.connect(context.destination);
  return {
    input: node,
    // The blocks come from the page's own queue: there is nothing to ask for.
    catchUp: () => Promise.resolve(),
    close() {
      node.onaudioprocess = null;
      node.disconnect();
    },
  };
}
