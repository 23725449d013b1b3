import { QueryClient } from '@tanstack/react-query';
import { onUserChange } from '../session/userScopedState';

/** What the server's lists answered in this run, by their addresses. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      // An offline phone must still ask: its saved answers lie behind the API client.
      networkMode: 'always',
      retry: false,
      refetchOnWindowFocus: false,
      refetchOnReconnect: false,
      // Somebody who reads on one tab of a project for a while finds the others as they left them.
      gcTime: 30 * 60_000,
    },
  },
});

onUserChange(() => queryClient.clear());
