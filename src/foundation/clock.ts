/** Time as a thing with a life of its own sees it; each timer returns its own end. */
export type Clock = {
  /** Milliseconds that only grow, whatever happens to the device's date. */
  monotonicMs: () => number;
  after: (delayMs: number, run: () => void) => () => void;
  every: (intervalMs: number, run: () => void) => () => void;
};

export const systemClock: Clock = {
  monotonicMs: () => performance.now(),
  after: (delayMs, run) => {
    const timer = setTimeout(run, delayMs);
    return () => clearTimeout(timer);
  },
  every: (intervalMs, run) => {
    const timer = setInterval(run, intervalMs);
    return () => clearInterval(timer);
  },
};
