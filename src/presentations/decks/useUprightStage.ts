import { useEffect, useState } from 'react';

type StageShape = { width: number; height: number };

const narrowestWindowPx = 860;
const uprightStageWidth = 1080;

/** As the slides' own narrow arrangement: on a phone held upright, all of its screen is the stage. */
function readShape(): StageShape | null {
  const { innerWidth, innerHeight } = window;
  if (innerWidth > narrowestWindowPx || innerWidth >= innerHeight) return null;
  const height = Math.round((uprightStageWidth * innerHeight) / innerWidth);
  return { width: uprightStageWidth, height };
}

/** The size of the slides on a phone held upright; null where they keep their own. */
export function useUprightStage(): StageShape | null {
  const [stage, setStage] = useState(() => ({
    windowWidth: window.innerWidth,
    shape: readShape(),
  }));

  useEffect(() => {
    const follow = () => {
      const windowWidth = window.innerWidth;
      // Phones change the height whenever they show or hide a bar, and each new stage begins anew.
      setStage((held) =>
        held.windowWidth === windowWidth ? held : { windowWidth, shape: readShape() },
      );
    };
    window.addEventListener('resize', follow);
    return () => window.removeEventListener('resize', follow);
  }, []);

  return stage.shape;
}
