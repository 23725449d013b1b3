import { useLayoutEffect } from 'react';
import { useAppShellActions } from './appShellContext';
import type { AppShellConfig } from './navItems';

/**
 * While the page is mounted, the frame shows these wishes. Pages may build them anew on every render:
 * only a real difference reaches the frame.
 */
export function useAppShellConfig(config: AppShellConfig): void {
  const { setConfig, resetConfig } = useAppShellActions();
  // Before the browser paints: the frame would otherwise appear without its rail for a moment.
  useLayoutEffect(() => setConfig(config));
  useLayoutEffect(() => resetConfig, [resetConfig]);
}

/** For what stands in place of a page, and has nothing to say: the frame waits no longer for its rail. */
export const useBareFrame = (): void => useAppShellConfig({ showBottomItems: false });
