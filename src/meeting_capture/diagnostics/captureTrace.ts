import { redactTokens } from './redactTokens';

/** `steps`: 1 to 20 lines, oldest first. */
export type CaptureTraceBatch = { steps: string[]; error_stack?: string };

/** The log of one start of a meeting, sent to the server in the background. */
export type CaptureTrace = {
  /** Never fails and never waits. `atMs`: when it happened, if not now. */
  step(text: string, error?: unknown, atMs?: number): void;
};

type CaptureTraceOptions = {
  persist: (batch: CaptureTraceBatch) => Promise<unknown>;
  now?: () => number;
};

const longestLine = 4096;
const longestStack = 16_384;
const linesPerBatch = 20;

/** "2024_05_01 12:34:56", in UTC. */
const timeLabel = (atMs: number) =>
  new Date(atMs).toISOString().slice(0, 19).replace('T', ' ').replaceAll('-', '_');

const errorField = (error: unknown, field: 'message' | 'stack'): string => {
  const value: unknown = Object(error)[field];
  return typeof value === 'string' && value ? value : String(error);
};

export function createCaptureTrace({ persist, now = Date.now }: CaptureTraceOptions): CaptureTrace {
  const lines: string[] = [];
  let stack: string | null = null;
  let drained = Promise.resolve();

  async function drain() {
    while (lines.length > 0) {
      const steps = lines.slice(0, linesPerBatch);
      const sentStack = stack;
      // One batch after the other, so that the server's log keeps the order.
      await persist({ steps, ...(sentStack !== null && { error_stack: sentStack }) });
      lines.splice(0, steps.length);
      if (stack === sentStack) stack = null;
    }
  }

  return {
    step(text, error, atMs) {
      const hasError = error !== undefined && error !== null;
      const at = Number.isFinite(atMs) ? Number(atMs) : now();
      const message = hasError ? `${text}: ${errorField(error, 'message')}` : text;
      lines.push(redactTokens(`${timeLabel(at)} - ${message}`).slice(0, longestLine));
      if (hasError) stack = redactTokens(errorField(error, 'stack')).slice(0, longestStack);
      // Lines that could not be sent wait here and leave with the next step.
      drained = drained.then(drain).catch(() => {});
    },
  };
}
