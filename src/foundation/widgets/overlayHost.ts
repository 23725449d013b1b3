import { createContext } from 'react';

type OverlayHost = {
  /** Overlays leave the element that carries the theme, so they take it along. */
  theme?: 'light' | 'dark';
  /** False while the screen that opened them is out of sight but still mounted. */
  shown: boolean;
};

/** Given by a screen with a theme of its own, or one that can be minimised. */
export const OverlayHostContext = createContext<OverlayHost>({ shown: true });
