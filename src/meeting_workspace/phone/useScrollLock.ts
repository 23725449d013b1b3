import { useContext, useEffect } from 'react';
import { OverlayHostContext } from '../../foundation/widgets/dialogs/overlayHost';

/** Only the open section scrolls: the page around it would otherwise move under the finger. */
export function useScrollLock(className: string | false): void {
  const { shown } = useContext(OverlayHostContext);
  const lock = shown && className;
  useEffect(() => {
    if (!lock) return;
    const elements = [document.documentElement, document.body];
    for (const element of elements) element.classList.add(lock);
    return () => {
      for (const element of elements) element.classList.remove(lock);
    };
  }, [lock]);
}
