import type { KeyboardEvent as ReactKeyboardEvent } from 'react';

/** What Safari sends for the key that ends a composition; it counts the composition as over by then. */
const composingKeyCode = 229;

/**
 * Whether the key belongs to a character that is still being put together, as on Japanese and
 * Vietnamese keyboards. Such a key means nothing to the app: Enter accepts the character, Escape
 * drops it, arrows choose another.
 */
export function isComposing(event: KeyboardEvent | ReactKeyboardEvent): boolean {
  const key = 'nativeEvent' in event ? event.nativeEvent : event;
  return key.isComposing || key.keyCode === composingKeyCode;
}
