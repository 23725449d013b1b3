import { apiClient } from '../../foundation/api/apiClient';

/** Keeps the user's arrangement of the panels for their other devices. This one remembers it anyway. */
export const persistDockLayout = (layout: object): void => {
  apiClient.patch('/api/v1/auth/me/recording-layout', layout).catch(() => undefined);
};
