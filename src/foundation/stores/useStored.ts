import { useCallback, useSyncExternalStore } from 'react';
import type { KeyedStore } from './KeyedStore';

/** The value under `key`; renders again whenever it is replaced. */
export function useStored<Value>(store: KeyedStore<Value>, key: string): Value | undefined {
  const subscribe = useCallback(
    (listener: () => void) => store.subscribe(key, listener),
    [store, key],
  );
  return useSyncExternalStore(subscribe, () => store.get(key));
}
