import type { PluginListenerHandle } from '@capacitor/core';
import { readStored, removeStored, writeStored } from '../browserStorage';
import { isRecord } from '../isRecord';
import type { UiLanguage } from '../ui_language/uiLanguage';
import { notificationHref } from '../navigation/notificationHref';
import { notificationReceivedEvent } from '../shell/notifications/NotificationFeed';
import { phonePlatform } from './platform';
import { ignoreFailure, loadPlugin } from './plugins';
import { registerPushDevice } from './pushDevice';

type MessagingPackage = Awaited<ReturnType<typeof loadPlugin<'FirebaseMessaging'>>>;

type PushMessagesOptions = {
  isSignedIn: boolean;
  language: UiLanguage;
  openRoute: (route: string) => void;
};

/** The route of a notification that was tapped while nobody was signed in. */
const pendingRouteKey = 'velmio_pending_notification_href';

async function isAllowed({ FirebaseMessaging }: MessagingPackage): Promise<boolean> {
  let { receive } = await FirebaseMessaging.checkPermissions();
  if (receive === 'prompt' || receive === 'prompt-with-rationale') {
    ({ receive } = await FirebaseMessaging.requestPermissions());
  }
  return receive === 'granted';
}

/**
 * The phone's push messages for one user in one language: opens what is tapped, tells the app what
 * arrives, and registers the phone. What the phone refuses is left out without a word.
 */
export class PushMessages {
  readonly #options: PushMessagesOptions;
  readonly #subscriptions: Promise<PluginListenerHandle>[] = [];
  #isStopped = false;

  constructor(options: PushMessagesOptions) {
    this.#options = options;
    this.#start().catch(ignoreFailure);
  }

  stop(): void {
    this.#isStopped = true;
    for (const subscription of this.#subscriptions.splice(0)) {
      subscription.then((listener) => listener.remove()).catch(ignoreFailure);
    }
  }

  async #start(): Promise<void> {
    const messaging = await loadPlugin('FirebaseMessaging');
    if (this.#isStopped) return;
    const { FirebaseMessaging, Importance } = messaging;
    this.#subscriptions.push(
      FirebaseMessaging.addListener('notificationActionPerformed', ({ notification }) =>
        this.#open(notification.data),
      ),
      FirebaseMessaging.addListener('notificationReceived', () =>
        window.dispatchEvent(new Event(notificationReceivedEvent)),
      ),
    );
    if (!this.#options.isSignedIn) return;

    if (phonePlatform() === 'android') {
      // Android 7 has no channels; its messages come without one.
      await FirebaseMessaging.createChannel({
        id: 'velmio-push',
        name: 'Velmio',
        description: 'Project, meeting, task and issue notifications',
        importance: Importance.High,
      }).catch(ignoreFailure);
    }
    // Signing in opens its landing page in the same moment; the tapped notification comes after it.
    setTimeout(() => this.#openPending());
    if (!(await isAllowed(messaging)) || this.#isStopped) return;

    const { token } = await FirebaseMessaging.getToken();
    await this.#register(token);
    if (this.#isStopped) return;
    this.#subscriptions.push(
      FirebaseMessaging.addListener('tokenReceived', (changed) => {
        this.#register(changed.token).catch(ignoreFailure);
      }),
    );
  }

  #open(data: unknown): void {
    const route = notificationHref(isRecord(data) ? data : {});
    if (route === '#') return;
    if (this.#options.isSignedIn) this.#options.openRoute(route);
    else writeStored(pendingRouteKey, route);
  }

  #openPending(): void {
    const route = readStored(pendingRouteKey);
    if (!route || this.#isStopped) return;
    removeStored(pendingRouteKey);
    this.#options.openRoute(route);
  }

  async #register(token: string): Promise<void> {
    if (!this.#isStopped) await registerPushDevice(token, this.#options.language);
  }
}
