import { apiClient } from '../api/apiClient';
import { sessionChanges } from '../api/storedSession';
import { readStored, removeStored, writeStored } from '../browserStorage';
import type { UiLanguage } from '../ui_language/uiLanguage';
import { phonePlatform } from './platform';
import { ignoreFailure, loadPlugin } from './plugins';

const storageKey = 'velmio_mobile_push_device_id';
const devicesPath = '/api/v1/notifications/devices';
const cleanUpLimitMs = 2000;
const registrationLimitMs = 15_000;

/** Waits for a clean-up step, but not for long: signing out waits with it. What fails does no harm. */
async function attempt(step: Promise<unknown>): Promise<void> {
  const limit = new Promise((done) => setTimeout(done, cleanUpLimitMs));
  await Promise.race([step.catch(ignoreFailure), limit]);
}

function removeDevice(id: string): Promise<void> {
  const path = `${devicesPath}/${encodeURIComponent(id)}`;
  return attempt(apiClient.delete(path, { timeout: cleanUpLimitMs, background: true }));
}

/** The latest registration. Whoever signs out waits for its id, or nobody could take it back. */
let registration: Promise<void> = Promise.resolve();
/** The session whose registration was taken back: it gets no other one. */
let endedSession = -1;

/** Tells the server that this phone gets the signed-in user's push messages. */
export function registerPushDevice(token: string, locale: UiLanguage): Promise<void> {
  const session = sessionChanges();
  const registered = registration.then(() => register(token, locale, session));
  registration = registered.catch(ignoreFailure);
  return registered;
}

async function register(token: string, locale: UiLanguage, session: number): Promise<void> {
  const platform = phonePlatform();
  const isOver = () => session === endedSession || session !== sessionChanges();
  if (!platform || !token || isOver()) return;
  const formerId = readStored(storageKey);
  const timezone = Intl.DateTimeFormat().resolvedOptions().timeZone || 'Asia/Ho_Chi_Minh';
  const { data } = await apiClient.post<{ id: string }>(
    devicesPath,
    { token, platform, locale, timezone },
    { background: true, timeout: registrationLimitMs },
  );
  if (isOver()) return;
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
  await attempt(registration);
  endedSession = sessionChanges();
  const id = readStored(storageKey);
  if (id) await removeDevice(id);
  await attempt(deletePushToken());
  removeStored(storageKey);
}
