import { type Clock, systemClock } from '../../foundation/clock';
import collectorUrl from './blocks.worklet.ts?worker&url';

/** Hands out the sound that enters `input` in blocks of 4096 mono samples, each a buffer of its own. */
export type BlockReader = {
  readonly input: AudioNode;
  /** After this no block is delivered, nor any that was already on its way. */
  close(): void;
};

type OnBlock = (samples: Float32Array) => void;

const blockLength = 4096;
const loadLimitMs = 3000;

const contextsWithCollector = new WeakSet<BaseAudioContext>();

/**
 * Makes a context able to collect blocks beside the page. Never fails: where that can't be had, or
 * not soon, readers work on the page itself, which loses sound whenever the page freezes.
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
  node.port.onmessage = ({ data }: MessageEvent<Float32Array>) => onBlock(data);
  // Its output stays silent, but browsers only run what leads to the loudspeaker.
  node.connect(context.destination);
  return {
    input: node,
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
    close() {
      node.onaudioprocess = null;
      node.disconnect();
    },
  };
}
