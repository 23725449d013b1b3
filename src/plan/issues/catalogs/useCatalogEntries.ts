import { useEffect, useState } from 'react';
import type { IssueCatalogItem } from '../../../foundation/records/issue';
import { mergeEntries } from './catalogRules';
import { readCatalog } from './IssueCatalogs';

/** A catalog as it is on the server, with what was just added to it here. */
export function useCatalogEntries(path: string) {
  const [loaded, setLoaded] = useState<readonly IssueCatalogItem[]>([]);
  /** An answer that left before they were made lacks them. */
  const [added, setAdded] = useState<readonly IssueCatalogItem[]>([]);
  const [isLoading, setIsLoading] = useState(true);
  const [failure, setFailure] = useState<unknown>(null);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    const reading = new AbortController();
    const { signal } = reading;
    readCatalog(path, { signal })
      .then((entries) => {
        if (signal.aborted) return;
        setLoaded(entries);
        setFailure(null);
      })
      .catch((error: unknown) => {
        if (!signal.aborted) setFailure(error);
      })
      .finally(() => {
        if (!signal.aborted) setIsLoading(false);
      });
    return () => reading.abort();
  }, [path, attempt]);

  function reload() {
    setIsLoading(true);
    setFailure(null);
    setAttempt((count) => count + 1);
  }

  return {
    entries: mergeEntries(loaded, added),
    isLoading,
    failure,
    reload,
    add: (entry: IssueCatalogItem) => setAdded((entries) => [...entries, entry]),
  };
}
