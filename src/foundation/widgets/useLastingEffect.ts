import { type DependencyList, type EffectCallback, useInsertionEffect } from 'react';

/**
 * An effect that ends only when its component is gone for good or `deps` change. All others also end
 * each time their tab is hidden, and begin anew when it is back. It may not set any state.
 */
export function useLastingEffect(effect: EffectCallback, deps: DependencyList): void {
  // Of React's effects, this one alone takes no notice of a hidden <Activity>.
  useInsertionEffect(effect, deps);
}
