import { useLayoutEffect, useState } from 'react';
import { useAppShellActions } from './appShellContext';
import type { AppShellConfig, NavItem } from './navItems';

const itemsSignature = (items: readonly NavItem[]): string =>
  JSON.stringify(
    items.map(({ href, label, icon, exact, alsoActiveFor = [] }) => [
      href,
      label,
      icon.displayName || icon.name || 'icon',
      exact ? 'exact' : 'nested',
      alsoActiveFor.join(','),
    ]),
  );

/**
 * While the page is mounted, the frame shows these wishes. Pages may build their items anew on
 * every render: only a real difference reaches the frame.
 */
export function useAppShellConfig(config: AppShellConfig): void {
  const { title, subtitle, backHref, showBottomItems } = config;
  const { setConfig, resetConfig } = useAppShellActions();

  const signature = itemsSignature(config.navItems ?? []);
  const [kept, keep] = useState({ signature, navItems: config.navItems });
  if (kept.signature !== signature) keep({ signature, navItems: config.navItems });
  const { navItems } = kept;

  // Before the browser paints: the frame would otherwise appear without its rail for a moment.
  useLayoutEffect(() => {
    setConfig({ title, subtitle, backHref, navItems, showBottomItems });
    return resetConfig;
  }, [title, subtitle, backHref, navItems, showBottomItems, setConfig, resetConfig]);
}

/** For what stands in place of a page, and has nothing to say: the frame waits no longer for its rail. */
export const useBareFrame = (): void => useAppShellConfig({ showBottomItems: false });
