import { useEffect, useState } from 'react';

/** The part of the window that the on-screen keyboard leaves visible, in px of the page. */
export type VisualViewportBox = { top: number; height: number };

/** Null until the first measurement, and in browsers that can't tell. */
export function useVisualViewport(): VisualViewportBox | null {
  const [box, setBox] = useState<VisualViewportBox | null>(null);

  useEffect(() => {
    const viewport = window.visualViewport;
    if (!viewport) return;
    const measure = () => {
      // Zooming in with two fingers makes the visible part smaller as well, but opens no keyboard.
      if (viewport.scale > 1) return;
      setBox({ top: viewport.offsetTop, height: viewport.height });
    };
    measure();
    viewport.addEventListener('resize', measure);
    viewport.addEventListener('scroll', measure);
    return () => {
      viewport.removeEventListener('resize', measure);
      viewport.removeEventListener('scroll', measure);
    };
  }, []);

  return box;
}
