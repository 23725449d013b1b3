import { apiClient } from '../api/apiClient';
import { readStored, removeStored, writeStored } from '../browserStorage';
import type { UiLanguage } from '../language/uiLanguage';
import { phonePlatform } from './platform';
import { loadPlugin } from './plugins';

const storageKey = 'velmio_mobile_push_device_id';
const devicesPath = '/api/v1/notifications/devices';
const cleanUpLimitMs = 2000;

/** Removes a registration; one that stays behind does no harm. */
async function removeDevice(id: string): Promise<void> {
  const path = `${devicesPath}/${encodeURIComponent(id)}`;
  await apiClient.delete(path, { timeout: cleanUpLimitMs, background: true }).catch(() => null);
}

/** Tells the server that this phone gets the signed-in user's push messages. */
export async function registerPushDevice(token: string, locale: UiLanguage): Promise<void> {
  const platform = phonePlatform();
  if (!platform || !token) return;
  const formerId = readStored(storageKey);
  const timezone = Intl.DateTimeFormat().resolvedOptions().timeZone || 'Asia/Ho_Chi_Minh';
  const { data } = await apiClient.post<{ id: string }>(
    devicesPath,
    { token, platform, locale, timezone },
    { background: true },
  );
  if (formerId && formerId !== data.id) await removeDevice(formerId);
  writeStored(storageKey, data.id);
}

async function deletePushToken(): Promise<void> {
  const { FirebaseMessaging } = await loadPlugin('FirebaseMessaging');
  await FirebaseMessaging.deleteToken();
}

/** Ends this phone's push messages. Needs the session still open; never fails and soon gives up. */
export async function unregisterPushDevice(): Promise<void> {
  if (!phonePlatform()) return;
  const id = readStored(storageKey);
  if (id) await removeDevice(id);
  const limit = new Promise<void>((done) => setTimeout(done, cleanUpLimitMs));
  await Promise.race([deletePushToken().catch(() => null), limit]);
  removeStored(storageKey);
}
