import { useRef } from 'react';
import type { IssueCatalogItem } from '../../../foundation/records/issue';
import { useLastingEffect } from '../../../foundation/widgets/useLastingEffect';
import { useLatest } from '../../../foundation/widgets/useLatest';
import { useOneAction } from '../../rules/useOneAction';
import { createEntry } from './IssueCatalogs';

type EntryCreationOptions = {
  path: string;
  errorText: (error: unknown) => string;
  onCreated: (entry: IssueCatalogItem) => void;
  onFailed: () => void;
  /** True while an entry is being made, false when that ends or nobody waits for it any more. */
  onBusyChange?: (busy: boolean) => void;
};

/** Makes an entry of a catalog by its name. */
export function useEntryCreation({ path, errorText, ...events }: EntryCreationOptions) {
  const { busy, error, run } = useOneAction(errorText);
  // The form around goes on being filled in meanwhile: what it has by then must not be undone.
  const latest = useLatest(events);
  const life = useRef(new AbortController());
  // Whoever leaves the tab has not given up the entry.
  useLastingEffect(() => {
    const controller = new AbortController();
    life.current = controller;
    return () => controller.abort();
  }, []);

  async function create(name: string) {
    const { signal } = life.current;
    events.onBusyChange?.(true);
    const isDone = await run(async () => {
      const entry = await createEntry(path, { name }, signal);
      if (!signal.aborted) latest.current.onCreated(entry);
    });
    if (!isDone && !signal.aborted) latest.current.onFailed();
    latest.current.onBusyChange?.(false);
  }

  return { busy, error, create };
}
