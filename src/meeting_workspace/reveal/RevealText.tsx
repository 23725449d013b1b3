import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { revealRest } from './revealRest';
import type { RevealPace } from './revealRest';
import { keepRevealed, readRevealed } from './revealTextCache';

type RevealTextProps = Partial<RevealPace> & {
  text: string;
  /**
   * Names this text in the memory of what was shown, see `revealKey`. Without it, a row that is
   * mounted again starts anew.
   */
  cacheKey?: string;
  animate?: boolean;
  /** Whether the first text is also shown word by word. */
  animateInitial?: boolean;
  /** Shows nothing but `text`, even where that is only the beginning of what was shown. */
  isFinal?: boolean;
  /** Called whenever more is shown than before, ahead of the paint. */
  onReveal?: () => void;
};

/** A text that grows, such as a live translation: new words appear one after the other. */
export function RevealText(props: RevealTextProps) {
  return <KeyedText key={props.cacheKey} {...props} />;
}

function KeyedText({
  text,
  cacheKey,
  animate = true,
  animateInitial = false,
  isFinal = false,
  intervalMs = 35,
  maxTicks = 90,
  onReveal,
}: RevealTextProps) {
  const [held, hold] = useState(
    () => readRevealed(cacheKey) ?? (animate && animateInitial ? '' : text),
  );
  const shown = animate ? shownAtOnce(held, text, { animateInitial, isFinal }) : text;
  if (shown !== held) hold(shown);

  const shownBefore = useRef(held);
  const reportGrowth = useEffectEvent(() => {
    if (shown.length > shownBefore.current.length) onReveal?.();
    shownBefore.current = shown;
  });
  useLayoutEffect(() => {
    keepRevealed(cacheKey, shown);
    reportGrowth();
  }, [cacheKey, shown]);

  const reveal = useEffectEvent((whole: string) => {
    if (shown.length >= whole.length) return;
    // Another element with the same key may have shown more by now.
    const cached = readRevealed(cacheKey) ?? '';
    const start = cached.length > shown.length && whole.startsWith(cached) ? cached : shown;
    return revealRest(start, whole, { intervalMs, maxTicks, show: hold });
  });
  useEffect(() => (animate ? reveal(text) : undefined), [text, animate]);

  return <span>{shown}</span>;
}

/** What is shown as soon as `text` comes. The rest of `text`, if any, then follows in pieces. */
function shownAtOnce(
  shown: string,
  text: string,
  { animateInitial, isFinal }: { animateInitial: boolean; isFinal: boolean },
): string {
  if (text.startsWith(shown) && (shown || animateInitial)) return shown;
  // Keeps words that a recogniser takes back: it often says them again, and they would flicker.
  if (shown.startsWith(text) && !isFinal) return shown;
  return text;
}
