import { useEffect, useId } from 'react';
import { DraftStore } from './DraftStore';

const screens = new DraftStore<true>(() => true);

/** Has the browser ask before it leaves the app, as long as this screen holds something unsaved. */
export function useUnsavedWork(isUnsaved: boolean): void {
  const id = useId();
  useEffect(() => {
    if (!isUnsaved) return;
    screens.set(id, true);
    return () => screens.remove(id);
  }, [id, isUnsaved]);
}
