import { useEffect, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import type { MemberProfile } from '../../foundation/records/account';

type Loaded = { request: string; profile: MemberProfile | null };

/**
 * The profile of `userId`: undefined while it loads, null when there is none to be had. It is loaded
 * anew whenever `request` changes, and stays as it is without one.
 */
export function useMemberProfile(userId: string, request: string | null) {
  const [loaded, setLoaded] = useState<Loaded | null>(null);

  useEffect(() => {
    if (request === null) return;
    const controller = new AbortController();
    const { signal } = controller;
    const show = (profile: MemberProfile | null) => {
      if (!signal.aborted) setLoaded({ request, profile });
    };
    apiClient
      .get<MemberProfile>(`/api/v1/users/${encodeURIComponent(userId)}/profile`, { signal })
      .then(({ data }) => show(data && { ...data, id: userId }))
      .catch(() => show(null));
    return () => controller.abort();
  }, [userId, request]);

  const isCurrent = request === null || loaded?.request === request;
  return isCurrent ? loaded?.profile : undefined;
}
