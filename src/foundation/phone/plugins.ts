import { phonePlatform } from './platform';

/** Every plugin of the phone's shells, under the name by which the bridge knows it. */
const packages = {
  App: () => import('@capacitor/app'),
  BarcodeScanner: () => import('@capacitor-mlkit/barcode-scanning'),
  Device: () => import('@capacitor/device'),
  Filesystem: () => import('@capacitor/filesystem'),
  FirebaseMessaging: () => import('@capacitor-firebase/messaging'),
  ForegroundService: () => import('@capawesome-team/capacitor-android-foreground-service'),
  KeepAwake: () => import('@capacitor-community/keep-awake'),
  LiveSession: () => import('./liveSessionPlugin'),
  Network: () => import('@capacitor/network'),
  Share: () => import('@capacitor/share'),
};

type Packages = { [Name in keyof typeof packages]: Awaited<ReturnType<(typeof packages)[Name]>> };

/**
 * Loads a plugin's package: `const { App } = await loadPlugin('App')`. Fails in a browser, which
 * loads nothing, and in a shell built without the plugin, where its calls would never be answered.
 */
export async function loadPlugin<Name extends keyof Packages>(name: Name): Promise<Packages[Name]> {
  if (!phonePlatform()) throw new Error(`${name} exists in the phone app only.`);
  const { Capacitor } = await import('@capacitor/core');
  if (!Capacitor.isPluginAvailable(name)) throw new Error(`This shell has no ${name}.`);
  // TypeScript does not see that the entry and its type belong to the same name.
  return (await packages[name]()) as Packages[Name];
}

/** For calls that the phone may refuse: the app goes on without them. */
export const ignoreFailure = () => undefined;
