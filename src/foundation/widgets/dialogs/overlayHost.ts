import { createContext } from 'react';

type OverlayHost = {
  /** Overlays lie at the end of the document, outside the element with the theme: they get it from here. */
  theme?: 'light' | 'dark';
  /** False while the screen that opened the overlays is minimised. They are hidden with it. */
  shown: boolean;
};

/** Set by screens that have a theme of their own or can be minimised. */
export const OverlayHostContext = createContext<OverlayHost>({ shown: true });
