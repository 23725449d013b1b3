import { useEffect, useMemo, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import type { UserSummary } from '../../foundation/records/account';
import type { ProjectMember } from '../../foundation/records/project';
import { networkStatusEvent } from '../../foundation/network/networkStatus';
import { KeyedStore } from '../../foundation/stores/KeyedStore';

export type People = {
  /** Names are still on their way: show a grey bar, not an id that then turns into a name. */
  isResolving: boolean;
  find: (userId: string) => UserSummary | undefined;
};

/** Whoever was met once has a name at once on the next project's page, and without a line. */
const met = new KeyedStore<UserSummary>();

/** Who the members are. Asked for once for all of them, and again when others join. */
export function usePeople(members: readonly ProjectMember[]): People {
  const key = members.map(({ user_id }) => user_id).join('|');
  // A new object with each answer: people may be found by the second one, and are to be drawn then.
  const [answer, setAnswer] = useState({ key: '' });

  useEffect(() => {
    if (!key) return;
    const request = new AbortController();
    const { signal } = request;
    // Without an answer the names that were known stay, and the others show a part of their id.
    const settle = (users: readonly UserSummary[]) => {
      if (signal.aborted) return;
      for (const user of users) met.set(user.id, user);
      setAnswer({ key });
    };
    const ask = () =>
      void apiClient
        .post<UserSummary[]>(
          '/api/v1/users/resolve',
          { ids: key.split('|') },
          { signal, background: true },
        )
        .then(({ data }) => settle(data))
        .catch(() => {
          settle([]);
          window.addEventListener(networkStatusEvent, ask, { signal, once: true });
        });
    ask();
    return () => request.abort();
  }, [key]);

  return useMemo(
    () => ({
      isResolving: key !== '' && answer.key !== key,
      find: met.get,
    }),
    [answer, key],
  );
}
