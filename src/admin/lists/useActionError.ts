import { useState } from 'react';
import type { MasterList } from './useMasterList';

/**
 * What went wrong last with one of the rows, as a sentinel or in the server's words. The list's next
 * answer takes it away, also when it brings nothing new. So reload the list before you set it: the rows
 * are to show what another administrator has done first.
 */
export function useActionError({ fetchedAt }: Pick<MasterList<unknown>, 'fetchedAt'>) {
  const [error, setError] = useState({ text: '', at: 0 });
  return {
    text: error.at < fetchedAt ? '' : error.text,
    set: (text: string) => setError({ text, at: Date.now() }),
  };
}
