import { useEffect, useState } from 'react';
import { apiClient } from '../api/apiClient';
import type { UserSummary } from '../records/account';

export type MemberSearch =
  | { status: 'idle' }
  | { status: 'searching' }
  | { status: 'failed' }
  | { status: 'found'; users: readonly UserSummary[] };

type MemberSearchOptions = {
  /** The project that they are sought for. */
  projectId?: string;
  /** The ids of those who are chosen already. */
  except: readonly string[];
};

const typingPauseMs = 250;

/** Looks people up once the typing pauses. Only the answer to the latest text counts. */
export function useMemberSearch(
  text: string,
  { projectId, except }: MemberSearchOptions,
): MemberSearch {
  const [answer, setAnswer] = useState<MemberSearch>({ status: 'searching' });
  const wanted = text.trim();

  useEffect(() => {
    if (!wanted) return;
    const request = new AbortController();
    const { signal } = request;

    async function search() {
      try {
        const { data } = await apiClient.get<UserSummary[]>('/api/v1/users/search', {
          params: { q: wanted, project_id: projectId },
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
  }, [wanted, projectId]);

  if (!wanted) return { status: 'idle' };
  if (answer.status !== 'found') return answer;
  return { status: 'found', users: answer.users.filter(({ id }) => !except.includes(id)) };
}
