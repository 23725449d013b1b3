import { type Clock, systemClock } from '../../foundation/clock';

export type CaptureVitals = {
  trackState: MediaStreamTrackState;
  isTrackMuted: boolean;
  contextState: AudioContextState | 'interrupted';
  blocksProcessed: number;
};

type CaptureProblem = 'track_ended' | 'no_frames' | 'track_muted' | `context_${string}`;

const triesInARow = 3;
const betweenTriesMs = 10_000;

function diagnose(vitals: CaptureVitals, previousBlocks: number | null): CaptureProblem | null {
  if (vitals.trackState === 'ended') return 'track_ended';
  if (vitals.contextState !== 'running') return `context_${vitals.contextState}`;
  if (vitals.blocksProcessed === previousBlocks) return 'no_frames';
  return vitals.isTrackMuted ? 'track_muted' : null;
}

type HealthOptions = {
  /** Null while there is nothing to look at: paused, changing, reconnecting. */
  inspect: () => CaptureVitals | null;
  recover: (problem: CaptureProblem) => Promise<void>;
  clock?: Clock;
};

/** Notices a microphone that died without an error, and asks for it again, a few times. */
export function createCaptureHealthMonitor({
  inspect,
  recover,
  clock = systemClock,
}: HealthOptions) {
  let previousBlocks: number | null = null;
  let tries = 0;
  let lastTryAt = -Infinity;
  let isRecovering = false;

  return {
    async tick(): Promise<void> {
      if (isRecovering) return;
      const vitals = inspect();
      const problem = vitals && diagnose(vitals, previousBlocks);
      previousBlocks = vitals?.blocksProcessed ?? null;
      if (!vitals) return;
      if (!problem) {
        tries = 0;
        return;
      }
      if (tries >= triesInARow || clock.monotonicMs() - lastTryAt < betweenTriesMs) return;
      tries += 1;
      lastTryAt = clock.monotonicMs();
      isRecovering = true;
      // A failed recovery shows itself again at a later tick.
      await recover(problem).catch(() => {});
      isRecovering = false;
      previousBlocks = null;
    },
  };
}
