import { useState } from 'react';
import type { MasterTexts } from '../texts/masterTexts';
import { useMasterTexts } from '../texts/useMasterTexts';
import type { MasterList } from './useMasterList';

/** A sentinel, the server's words, or a sentence of ours in whatever language it is read. */
type Reason = string | ((texts: MasterTexts) => string);

const nothing: { reason: Reason; at: number } = { reason: '', at: Infinity };

/** What went wrong last with one of the rows. */
export function useActionError({
  fetchedAt,
  reload,
}: Pick<MasterList<unknown>, 'fetchedAt' | 'reload'>) {
  const { texts } = useMasterTexts();
  const [error, setError] = useState(nothing);
  // The list's next answer takes it away for good, also when it brings nothing new.
  if (error.at < fetchedAt) setError(nothing);
  const { reason } = error;
  return {
    text: typeof reason === 'string' ? reason : reason(texts),
    clear: () => setError(nothing),
    /** Tells it at once, and reads the list anew: the rows are to show what another administrator has done. */
    tell: async (why: Reason) => {
      const told = { reason: why, at: Infinity };
      setError(told);
      await reload();
      setError((now) => (now === told ? { ...told, at: Date.now() } : now));
    },
  };
}
