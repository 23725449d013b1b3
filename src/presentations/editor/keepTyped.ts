import { isRecord } from '../../foundation/isRecord';
import { keepEqual } from '../../foundation/stores/keepEqual';

/**
 * Takes over what the server has made of a saved deck, but no change that would reach into the fields
 * on screen: blanks at the end of a text that is still being written, and the ids by which open dialogs
 * know their items. What is equal stays the same object.
 */
export const keepTyped = <Data>(typed: Data, saved: Data): Data =>
  keepEqual(typed, layOver(typed, saved) as Data);

function layOver(typed: unknown, saved: unknown, key?: string): unknown {
  if (typeof typed === 'string' && typeof saved === 'string') {
    return key === 'id' || typed.trim() === saved.trim() ? typed : saved;
  }
  if (Array.isArray(typed) && Array.isArray(saved)) {
    // With other entries than were sent, none can be told by its place.
    if (typed.length !== saved.length) return saved;
    return saved.map((entry, place) => layOver(typed[place], entry));
  }
  if (!isRecord(typed) || !isRecord(saved)) return saved;
  return Object.fromEntries(
    Object.entries(saved).map(([name, value]) => [name, layOver(typed[name], value, name)]),
  );
}
