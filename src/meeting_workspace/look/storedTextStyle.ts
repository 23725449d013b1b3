import { readStoredJson, writeStored } from '../../foundation/browserStorage';
import { isRecord } from '../../foundation/isRecord';

/** Both styles as they were stored: either may be missing, or hold only some of its fields. */
export type StoredTextStyles = { transcript?: unknown; translation?: unknown };

const storageKey = 'velmio.textStyle.v1';
const changeEvent = 'velmio:text-style-change';

/** The styles of somebody without an account, kept on the device. */
export function readStoredTextStyle(): StoredTextStyles {
  const stored = readStoredJson(storageKey);
  return isRecord(stored) ? stored : {};
}

export function storeTextStyle(styles: StoredTextStyles): void {
  writeStored(storageKey, JSON.stringify(styles));
  window.dispatchEvent(new Event(changeEvent));
}

/** Calls `listener` when the styles are stored, here or in another window. */
export function onTextStyleStored(listener: () => void): () => void {
  const onStorage = ({ key }: StorageEvent) => {
    // The key is null when the whole storage was cleared.
    if (key === null || key === storageKey) listener();
  };
  window.addEventListener(changeEvent, listener);
  window.addEventListener('storage', onStorage);
  return () => {
    window.removeEventListener(changeEvent, listener);
    window.removeEventListener('storage', onStorage);
  };
}
