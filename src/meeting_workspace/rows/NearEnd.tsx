import { useEffect, useEffectEvent, useRef } from 'react';

const retryAfterMs = 5000;

type NearEndProps = { rows: unknown; isLoading: boolean; onReach: () => void };

/** Asks for more rows before the reader has come to the end of those that are there. */
export function NearEnd({ rows, isLoading, onReach }: NearEndProps) {
  const zone = useRef<HTMLDivElement>(null);
  const askedWith = useRef<unknown>(null);
  const ask = useEffectEvent(() => {
    askedWith.current = rows;
    onReach();
  });
  useEffect(() => {
    if (isLoading || !zone.current) return;
    // The same rows as when it last asked: that has failed, and would fail again at once.
    const waitMs = askedWith.current === rows ? retryAfterMs : 0;
    let timer = 0;
    // A new observer tells at once where the reader is, even if nothing has moved.
    const observer = new IntersectionObserver((entries) => {
      window.clearTimeout(timer);
      if (entries.at(-1)?.isIntersecting) timer = window.setTimeout(ask, waitMs);
    });
    observer.observe(zone.current);
    return () => {
      observer.disconnect();
      window.clearTimeout(timer);
    };
  }, [rows, isLoading]);

  return <div ref={zone} className="TranscriptList-nearEnd" />;
}
