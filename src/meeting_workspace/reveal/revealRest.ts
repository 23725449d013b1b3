import { revealPieces } from './revealPieces';

export type RevealPace = {
  /** The time between two pieces of a short text. Longer ones go faster. */
  intervalMs: number;
  /** The most steps for one text. Long texts show several pieces at once. */
  maxTicks: number;
};

function tickInterval(pieces: number, intervalMs: number): number {
  if (pieces > 80) return 12;
  if (pieces > 40) return 18;
  return pieces > 20 ? 25 : intervalMs;
}

/** Shows what `text` has beyond `shown`, piece by piece, until the returned function is called. */
export function revealRest(
  shown: string,
  text: string,
  { intervalMs, maxTicks, show }: RevealPace & { show: (text: string) => void },
): () => void {
  const pieces = revealPieces(text.slice(shown.length));
  const step = Math.ceil(pieces.length / Math.max(1, maxTicks));
  let count = 0;
  const timer = setInterval(
    () => {
      count += step;
      show(shown + pieces.slice(0, count).join(''));
      if (count >= pieces.length) clearInterval(timer);
    },
    tickInterval(pieces.length, intervalMs),
  );
  return () => clearInterval(timer);
}
