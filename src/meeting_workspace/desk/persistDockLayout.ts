import { apiClient } from '../../foundation/api/apiClient';

/** Saves the arrangement of the panels for the user's other devices; this one has its own copy. */
export const persistDockLayout = (layout: object): void => {
  apiClient.patch('/api/v1/auth/me/recording-layout', layout).catch(() => undefined);
};
