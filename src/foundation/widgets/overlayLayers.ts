import { holdBodyClass } from './holdBodyClass';
import { tabbableElements } from './tabbableElements';

type Layer = {
  panel: HTMLElement;
  /** Gets the focus back. */
  opener: Element | null;
  onEscape: () => void;
};

/** The modal layers on screen, the most recent last. Only that one takes keys. */
const layers: Layer[] = [];

const focus = (element: Element | null | undefined) => {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true });
};

function keepFocusInside(panel: HTMLElement, event: KeyboardEvent): void {
  const stops = tabbableElements(panel);
  const current = document.activeElement;
  const end = event.shiftKey ? stops[0] : stops.at(-1);
  const isInside = panel.contains(current) && current !== panel;
  if (isInside && current !== end) return;
  event.preventDefault();
  focus((event.shiftKey ? stops.at(-1) : stops[0]) ?? panel);
}

function handleKey(event: KeyboardEvent): void {
  const top = layers.at(-1);
  // Escape and Enter also end the choice of Japanese characters; that is no answer to the dialog.
  if (!top || event.defaultPrevented || event.isComposing) return;
  if (event.key === 'Tab') keepFocusInside(top.panel, event);
  if (event.key === 'Escape') top.onEscape();
}

function lockScroll(): () => void {
  // Without the scrollbar the page would grow wider and jump.
  if (layers.length === 1) {
    const width = window.innerWidth - document.documentElement.clientWidth;
    document.body.style.setProperty('--scrollbar-width', `${width}px`);
  }
  return holdBodyClass('is-scroll-locked');
}

/**
 * Makes `panel` the top-most modal layer: it takes the focus, keeps Tab inside, hears Escape, and
 * the page behind stands still. The returned function undoes it all.
 */
export function openLayer(layer: Layer, initialFocus: Element | 'none' | null): () => void {
  if (layers.length === 0) document.addEventListener('keydown', handleKey);
  layers.push(layer);
  const unlockScroll = lockScroll();
  // A field with "autoFocus" has it already.
  if (initialFocus !== 'none' && !layer.panel.contains(document.activeElement)) {
    focus(initialFocus ?? layer.panel);
  }

  return () => {
    const position = layers.indexOf(layer);
    const above = layers[position + 1];
    layers.splice(position, 1);
    // Both may be closing at once: the one above must not give the focus to what goes away here.
    if (above && layer.panel.contains(above.opener)) above.opener = layer.opener;
    if (layers.length === 0) document.removeEventListener('keydown', handleKey);
    unlockScroll();
    const current = document.activeElement;
    if (!current || current === document.body || layer.panel.contains(current)) focus(layer.opener);
  };
}
