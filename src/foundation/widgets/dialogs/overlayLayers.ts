import { Store } from '../../stores/Store';
import { isComposing } from '../../text/isComposing';
import { goOnBeside, placeOf } from '../focus/holdPlaces';
import { lockScroll } from './lockScroll';
import { type Layer, layers, levels, type OverlayLevel } from './openLayers';
import { tabbableElements } from '../focus/tabbableElements';

/** How many modal layers are on screen. */
export const layerCount = new Store(0);

/** `level`, or that of the top-most layer where this is higher. */
export function levelOnTop(level: OverlayLevel): OverlayLevel {
  const top = layers.at(-1)?.level ?? level;
  return levels.indexOf(top) > levels.indexOf(level) ? top : level;
}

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

/**
 * Gives a key to the top-most layer, unless an element in the layer has used the key already. True when
 * nothing behind the layer may hear the key: so it is with every Escape.
 */
export function takeKey(event: KeyboardEvent): boolean {
  const top = layers.at(-1);
  if (!top || isComposing(event)) return false;
  if (event.key === 'Tab' && !event.defaultPrevented) keepFocusInside(top.panel, event);
  if (event.key !== 'Escape') return false;
  if (!event.defaultPrevented && top.onEscape()) event.preventDefault();
  event.stopImmediatePropagation();
  return true;
}

/** Does to the top-most layer what Escape does: it closes, or asks before a text is lost. */
export const leaveTopLayer = (): void => void layers.at(-1)?.onEscape();

/** A back press belongs to the top-most layer, also where that does nothing. */
export const goBackInTopLayer = (): void => layers.at(-1)?.onBack();

/** For keys pressed outside the top-most layer. Those pressed inside reach `takeKey` through the overlay. */
function takeOutsideKey(event: KeyboardEvent): void {
  const root = layers.at(-1)?.panel.parentElement;
  if (!root?.contains(event.target as Node)) takeKey(event);
}

function liesUnder(layer: Layer, other: Layer): boolean {
  if (layer.level !== other.level) return levels.indexOf(layer.level) < levels.indexOf(other.level);
  const position = layer.panel.compareDocumentPosition(other.panel);
  return (position & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;
}

/** Adds the layer to the list at the height where it lies on screen. Tells whether that is on top. */
function insertLayer(layer: Layer): boolean {
  const position = layers.findIndex((other) => liesUnder(layer, other));
  const above = layers[position];
  layers.splice(above ? position : layers.length, 0, layer);
  if (!above) return true;
  // When a dialog comes together with the one over it, React opens the upper one first. The focus goes back
  // from the upper dialog to this one, and from this one to what the upper one has noted.
  if (!layer.panel.contains(above.opener)) {
    layer.opener = above.opener;
    above.opener = layer.panel;
  }
  return false;
}

/**
 * Makes `panel` a modal layer: it takes the focus, keeps Tab inside, hears Escape, and keeps the page
 * behind it from scrolling. The returned function ends all of that.
 */
export function openLayer(layer: Layer, initialFocus: Element | 'none' | null): () => void {
  if (layers.length === 0) window.addEventListener('keydown', takeOutsideKey, true);
  const isTop = insertLayer(layer);
  const unlockScroll = lockScroll();
  const openedFrom = layer.opener && placeOf(layer.opener);
  // A field with "autoFocus" has the focus by now, and keeps it.
  const hasFocus = () => layer.panel.contains(document.activeElement);
  if (isTop && initialFocus !== 'none' && !hasFocus()) {
    focus(initialFocus);
    // There may be none, or it is disabled or gone by now.
    if (!hasFocus()) focus(layer.panel);
  }
  layerCount.set(layers.length);

  return () => {
    const position = layers.indexOf(layer);
    const above = layers[position + 1];
    layers.splice(position, 1);
    // Both layers may be closing at once: the one above must not return the focus to an element of this one.
    if (above && layer.panel.contains(above.opener)) above.opener = layer.opener;
    if (layers.length === 0) window.removeEventListener('keydown', takeOutsideKey, true);
    unlockScroll();
    const current = document.activeElement;
    if (!current || current === document.body || layer.panel.contains(current)) {
      focus(layer.opener);
      // The opener may be gone by now, or disabled until its work is done.
      if (openedFrom && document.activeElement !== layer.opener) goOnBeside(openedFrom);
    }
    layerCount.set(layers.length);
  };
}
