import { useCallback, useState } from 'react';

export type BusyIds = {
  has: (id: string) => boolean;
  /** Some work of this kind runs. */
  isAny: boolean;
  /** Marks the record until the work ends, well or not. */
  during: <Result>(id: string, work: () => Promise<Result>) => Promise<Result>;
};

const noIds: ReadonlySet<string> = new Set();

/** Records at which some work is going on, each with a mark of its own. */
export function useBusyIds(): BusyIds {
  const [ids, setIds] = useState(noIds);
  const during = useCallback(async <Result>(id: string, work: () => Promise<Result>) => {
    setIds((now) => new Set(now).add(id));
    try {
      return await work();
    } finally {
      setIds((now) => new Set([...now].filter((other) => other !== id)));
    }
  }, []);
  return { has: (id) => ids.has(id), isAny: ids.size > 0, during };
}
