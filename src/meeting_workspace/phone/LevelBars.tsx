import { useContext, useLayoutEffect, useRef } from 'react';
import { OverlayHostContext } from '../../foundation/widgets/dialogs/overlayHost';
import { compactLevelBars } from '../../meeting_capture/levelBars';
import { useMeetingDesk } from '../desk/useMeetingDesk';

/** The microphone's loudness. Its bars change many times a second, so they are drawn without React. */
export function LevelBars() {
  const { levels } = useMeetingDesk().live;
  const { shown } = useContext(OverlayHostContext);
  const bars = useRef<HTMLSpanElement>(null);

  useLayoutEffect(() => {
    // Out of sight the sound is not measured, which spares the battery.
    if (!shown) return;
    const draw = () => {
      for (const [index, height] of compactLevelBars(levels.getSnapshot()).entries()) {
        const bar = bars.current?.children[index];
        if (bar instanceof HTMLElement) bar.style.height = `${height}px`;
      }
    };
    draw();
    return levels.subscribe(draw);
  }, [levels, shown]);

  return (
    <span ref={bars} className="LevelBars" aria-hidden>
      {compactLevelBars([]).map((_height, index) => (
        <i key={index} />
      ))}
    </span>
  );
}
