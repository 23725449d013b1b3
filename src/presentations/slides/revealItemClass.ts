/** Where a reveal step comes in from. */
export type RevealMotion = 'rise' | 'right' | 'zoom' | 'left';

/** Marks a step for the reveal design, which finds the steps of a slide by this class. */
export const revealItemClass = (motion: RevealMotion): string =>
  `velmio-reveal-item velmio-fragment-${motion}`;
