import { useEffect, useRef, useState } from 'react';
import { isComposing } from '../../foundation/text/isComposing';
import { Info } from '../../foundation/widgets/icons';

/**
 * A sign beside a field that says more when it is pointed at, pressed or reached by keyboard. Escape puts
 * that away until one comes back to it.
 */
export function HelpTip({ id, text }: { id: string; text: string }) {
  const help = useRef<HTMLSpanElement>(null);
  const [isPutAway, setPutAway] = useState(false);
  const leave = () => setPutAway(false);

  useEffect(() => {
    if (isPutAway) return;
    // One may point at it and write elsewhere.
    const handleKey = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || isComposing(event)) return;
      if (getComputedStyle(help.current!).visibility === 'hidden') return;
      // The dialog around it stays.
      event.stopPropagation();
      setPutAway(true);
    };
    window.addEventListener('keydown', handleKey, true);
    return () => window.removeEventListener('keydown', handleKey, true);
  }, [isPutAway]);

  return (
    <span className="HelpTip" onMouseLeave={leave} onBlur={leave}>
      <button type="button" className="HelpTip-button" aria-labelledby={id}>
        <Info size={16} aria-hidden />
      </button>
      <span ref={help} className="HelpTip-text" role="tooltip" id={id} hidden={isPutAway}>
        {text}
      </span>
    </span>
  );
}
