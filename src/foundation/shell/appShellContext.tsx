/*
 * Keeps one frame configuration in state and hands it out through two contexts, one for the value
 * and one for the functions that change it. A page calls `setConfig`, missing fields are filled
 * in, and the state is replaced only when the result differs from what is there. Readers of the
 * configuration then render again, while those who take only the functions do not.
 */
import { createContext, useContext, useMemo, useState, type ReactNode } from 'react';
import type { AppShellConfig, NavItem } from './navItems';

/** A configuration whose defaults are filled in. */
export type FrameConfig = Required<Omit<AppShellConfig, 'backHref'>> &
  Pick<AppShellConfig, 'backHref'>;

const defaultConfig: FrameConfig = {
  title: '',
  subtitle: '',
  navItems: [],
  showBottomItems: true,
};

/**
 * An empty `backHref` counts as none, hence `||` there and `??` elsewhere. Both spellings end up
 * as undefined and so compare as equal later.
 */
function withDefaults(config: AppShellConfig): FrameConfig {
  return {
    title: config.title ?? '',
    subtitle: config.subtitle ?? '',
    backHref: config.backHref || undefined,
    navItems: config.navItems ?? defaultConfig.navItems,
    showBottomItems: config.showBottomItems ?? true,
  };
}

/**
 * Pages build their items anew, so they are compared by content. `String` joins the paths with
 * commas, and a missing list equals an empty one. Without a counterpart the `href` check fails
 * first, so the later lines can read `other` directly.
 */
const isSameItem = (one: NavItem, other: NavItem | undefined): boolean =>
  one.href === other?.href &&
  one.label === other.label &&
  one.icon === other.icon &&
  one.exact === other.exact &&
  String(one.alsoActiveFor ?? '') === String(other.alsoActiveFor ?? '');

/**
 * The length check is needed because `every` walks only the first list: two items would otherwise
 * equal three that begin with the same two.
 */
const isSameConfig = (one: FrameConfig, other: FrameConfig): boolean =>
  one.title === other.title &&
  one.subtitle === other.subtitle &&
  one.backHref === other.backHref &&
  one.showBottomItems === other.showBottomItems &&
  one.navItems.length === other.navItems.length &&
  one.navItems.every((item, index) => isSameItem(item, other.navItems[index]));

type AppShellActions = {
  setConfig: (config: AppShellConfig) => void;
  resetConfig: () => void;
};

// Two contexts: a page that only writes its wishes is not rendered again when they arrive.
const ConfigContext = createContext<FrameConfig | null>(null);
const ActionsContext = createContext<AppShellActions | null>(null);

/** Holds what the page on screen asks of the frame. */
export function AppShellProvider({ children }: { children: ReactNode }) {
  const [config, replaceConfig] = useState(defaultConfig);
  // Made once per provider, so the functions keep their identity and can stand in the dependencies
  // of an effect.
  const [actions] = useState<AppShellActions>(() => {
    // Equal wishes keep the object, so that nobody who reads it renders again.
    const setConfig = (next: AppShellConfig) => {
      const wanted = withDefaults(next);
      // Compares with the newest state, not with the one of some earlier render.
      replaceConfig((current) => (isSameConfig(current, wanted) ? current : wanted));
    };
    return { setConfig, resetConfig: () => setConfig(defaultConfig) };
  });
  return (
    <ActionsContext value={actions}>
      <ConfigContext value={config}>{children}</ConfigContext>
    </ActionsContext>
  );
}

/**
 * Null is the default of both contexts, so it turns up only outside a provider.
 */
function found<Value>(value: Value | null): Value {
  if (value === null) {
    throw new Error('useAppShellContext must be used within an AppShellProvider');
  }
  return value;
}

export const useAppShellActions = (): AppShellActions => found(useContext(ActionsContext));

export function useAppShellContext(): AppShellActions & { config: FrameConfig } {
  const config = found(useContext(ConfigContext));
  const actions = useAppShellActions();
  return useMemo(() => ({ config, ...actions }), [config, actions]);
}
