/*
 * Shows a text in one line and measures whether it fits. Only when it does not is a second copy
 * drawn behind the first and the paragraph marked as running, with a pass time taken from the
 * text's length.
 */
import { type CSSProperties, useCallback, useState } from 'react';

/** Seconds for one pass. */
export const passSeconds = (text: string): number => Math.min(Math.max(text.length / 5, 8), 22);

/** One line of text. Where it does not fit, it runs past, again and again. */
export function RunningLine({ text }: { text: string }) {
  const [overflows, setOverflows] = useState(false);
  // The empty dependency list keeps this ref callback the same between renders, so the observer is
  // not torn down and rebuilt each time. Only the first copy is measured, so drawing the second
  // cannot change the result.
  const watchWidths = useCallback((frame: HTMLParagraphElement) => {
    const words = frame.querySelector('.RunningLine-words')!;
    const observer = new ResizeObserver(() => {
      const room = frame.clientWidth - Number.parseFloat(getComputedStyle(frame).paddingLeft);
      // Two pixels of slack: with 300 of room, words 302 wide still count as fitting.
      setOverflows(words.getBoundingClientRect().width > room + 2);
    });
    observer.observe(frame);
    observer.observe(words);
    return () => observer.disconnect();
  }, []);
  const duration = { '--tts-marquee-duration': `${passSeconds(text)}s` };
  return (
    <p ref={watchWidths} className="RunningLine" data-running={overflows || undefined}>
      <span className="RunningLine-band" style={duration as CSSProperties}>
        <span className="RunningLine-words">{text}</span>
        {overflows && <span aria-hidden>{text}</span>}
      </span>
    </p>
  );
}
