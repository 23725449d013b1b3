import { useEffect, useState } from 'react';
import { apiClient } from '../../api/apiClient';
import type { UserSummary } from '../../records/account';

export type MemberSearch =
  | { status: 'idle' }
  | { status: 'searching' }
  | { status: 'failed' }
  | { status: 'found'; users: readonly UserSummary[] };

const typingPauseMs = 250;

/** Looks people up once the typing pauses. Only the answer to the latest text counts. */
export function useMemberSearch(text: string): MemberSearch {
  const [answer, setAnswer] = useState<MemberSearch>({ status: 'searching' });
  const wanted = text.trim();

  useEffect(() => {
    if (!wanted) return;
    const request = new AbortController();
    const { signal } = request;

    async function search() {
      try {
        const { data } = await apiClient.get<UserSummary[]>('/api/v1/users/search', {
          params: { q: wanted },
          signal,
        });
        if (!signal.aborted) setAnswer({ status: 'found', users: data });
      } catch {
        if (!signal.aborted) setAnswer({ status: 'failed' });
      }
    }

    const timer = setTimeout(() => void search(), typingPauseMs);
    return () => {
      clearTimeout(timer);
      request.abort();
      setAnswer({ status: 'searching' });
    };
  }, [wanted]);

  return wanted ? answer : { status: 'idle' };
}
