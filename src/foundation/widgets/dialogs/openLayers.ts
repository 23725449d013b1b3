/** From the lowest to the highest. */
export const levels = ['modal', 'nested', 'workspace', 'sheet'] as const;

export type OverlayLevel = (typeof levels)[number];

export type Layer = {
  panel: HTMLElement;
  level: OverlayLevel;
  /** Gets the focus back when the layer closes. */
  opener: Element | null;
  /** Called by Escape. False where Escape does nothing to the layer. */
  onEscape: () => boolean;
  /** Called by the phone's way back, and the browser's. */
  onBack: () => void;
};

/** The modal layers on screen, from the lowest to the highest. Only the last one takes keys. */
export const layers: Layer[] = [];

/** Whether a modal layer covers the element, so that the user can't reach it. */
export function isUnderLayer(element: Element): boolean {
  const top = layers.at(-1);
  return top !== undefined && !top.panel.contains(element);
}
