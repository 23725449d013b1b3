/** From the lowest to the highest. */
export const levels = ['modal', 'nested', 'workspace', 'sheet'] as const;

export type OverlayLevel = (typeof levels)[number];

export type Layer = {
  panel: HTMLElement;
  level: OverlayLevel;
  /** Gets the focus back. */
  opener: Element | null;
  /** Tells whether Escape means anything to it. */
  onEscape: () => boolean;
};

/** The modal layers on screen, as they lie on each other. Only the last one takes keys. */
export const layers: Layer[] = [];

/** Whether a modal layer lies between the element and the user. */
export function isUnderLayer(element: Element): boolean {
  const top = layers.at(-1);
  return top !== undefined && !top.panel.contains(element);
}
