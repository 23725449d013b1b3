import { useId } from 'react';
import { useLastingEffect } from '../widgets/useLastingEffect';
import { DraftStore } from './DraftStore';

const screens = new DraftStore<true>(() => true);

/**
 * Has the browser ask before it leaves the app, as long as this screen holds something unsaved, also
 * while its tab is hidden.
 */
export function useUnsavedWork(isUnsaved: boolean): void {
  const id = useId();
  useLastingEffect(() => {
    if (!isUnsaved) return;
    screens.set(id, true);
    return () => screens.remove(id);
  }, [id, isUnsaved]);
}
