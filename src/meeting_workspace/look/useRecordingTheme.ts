import { useCallback, useEffect, useState } from 'react';
import { readStored, writeStored } from '../../foundation/browserStorage';

export type RecordingTheme = 'light' | 'dark';

const storageKey = 'velmio.recordingTheme.v1';

const isTheme = (value: unknown): value is RecordingTheme => value === 'light' || value === 'dark';

function readTheme(): RecordingTheme {
  const stored = readStored(storageKey);
  return isTheme(stored) ? stored : 'light';
}

/** The theme of the meeting screens, as chosen on this device; other windows follow a change. */
export function useRecordingTheme() {
  // Read before the first paint: a dark meeting must not flash white.
  const [theme, setTheme] = useState(readTheme);

  useEffect(() => {
    const follow = ({ key, newValue }: StorageEvent) => {
      if (key === storageKey && isTheme(newValue)) setTheme(newValue);
    };
    window.addEventListener('storage', follow);
    return () => window.removeEventListener('storage', follow);
  }, []);

  const toggleTheme = useCallback(() => {
    const next = theme === 'dark' ? 'light' : 'dark';
    setTheme(next);
    writeStored(storageKey, next);
  }, [theme]);

  return { theme, toggleTheme };
}
