/**
 * Local storage that never throws: private windows and full disks refuse access, and a lost
 * preference must not take a screen down.
 */
export function readStored(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

export function writeStored(key: string, value: string): void {
  try {
    localStorage.setItem(key, value);
  } catch {
    // Not remembered; the value still holds for this run.
  }
}

export function removeStored(key: string): void {
  try {
    localStorage.removeItem(key);
  } catch {
    // Nothing can be stored there either.
  }
}

const parse = (text: string | null): unknown => {
  if (text === null) return undefined;
  try {
    return JSON.parse(text) as unknown;
  } catch {
    return undefined;
  }
};

/** The stored JSON value, or undefined when it is missing or not JSON. */
export const readStoredJson = (key: string): unknown => parse(readStored(key));

/** What only this tab keeps, also over a reload. */
export function readInTab(key: string): string | null {
  try {
    return sessionStorage.getItem(key);
  } catch {
    return null;
  }
}

export const readJsonInTab = (key: string): unknown => parse(readInTab(key));

/** Forgets whatever the tab keeps of its user. */
export function clearTab(): void {
  try {
    const keys = Object.keys(sessionStorage).filter((key) => key.startsWith('velmio.'));
    for (const key of keys) sessionStorage.removeItem(key);
  } catch {
    // Nothing could be stored there either.
  }
}

/** An empty text leaves nothing behind. */
export function writeInTab(key: string, text: string): void {
  try {
    if (text) sessionStorage.setItem(key, text);
    else sessionStorage.removeItem(key);
  } catch {
    // Not remembered; the value still holds until the reload.
  }
}
