import { type Clock, systemClock } from '../../foundation/clock';
import { frontendVersion as version } from '../../foundation/config';
import { phonePlatform } from '../../foundation/phone/platform';
import { loadPlugin } from '../../foundation/phone/plugins';
import { withoutEmpty } from './withoutEmpty';

type DeviceInfo = {
  platform?: string;
  model?: string;
  manufacturer?: string;
  operatingSystem?: string;
  osVersion?: string;
  webViewVersion?: string;
  isVirtual?: boolean;
};

type AppInfo = { version?: string; build?: string };

type ClientSources = {
  isNative?: boolean;
  nativePlatform?: string;
  userAgent?: string;
  platform?: string;
  frontendVersion?: string;
  getDeviceInfo?: () => Promise<DeviceInfo>;
  getAppInfo?: () => Promise<AppInfo>;
};

const readInfo = async <Info extends object>(
  read?: () => Promise<Info>,
): Promise<Partial<Info>> => {
  try {
    return (await read?.()) ?? {};
  } catch {
    return {};
  }
};

const appType = (platform: string) => (platform === 'ios' ? 'ios_app' : 'android_app');

/** Which app on which device this is, in the server's field names. */
export async function collectClientInfo({
  isNative = false,
  nativePlatform = 'web',
  userAgent = globalThis.navigator?.userAgent,
  platform = globalThis.navigator?.platform,
  frontendVersion = version,
  getDeviceInfo,
  getAppInfo,
}: ClientSources = {}) {
  if (!isNative) {
    return withoutEmpty({
      type: 'web',
      user_agent: userAgent,
      platform,
      frontend_version: frontendVersion,
    });
  }
  const [device, app] = await Promise.all([readInfo(getDeviceInfo), readInfo(getAppInfo)]);
  return withoutEmpty({
    type: appType(nativePlatform),
    platform: device.platform || nativePlatform,
    model: device.model,
    manufacturer: device.manufacturer,
    os_name: device.operatingSystem,
    os_version: device.osVersion,
    webview_version: device.webViewVersion,
    app_version: app.version,
    app_build: app.build,
    frontend_version: frontendVersion,
    is_virtual: typeof device.isVirtual === 'boolean' ? device.isVirtual : undefined,
  });
}

export type ClientMetadata = Awaited<ReturnType<typeof collectClientInfo>>;

/** Never fails; a phone that is slow to answer is described by what is known at once. */
export async function getClientMetadata({
  collect = collectClientInfo,
  clock = systemClock,
}: { collect?: typeof collectClientInfo; clock?: Clock } = {}): Promise<ClientMetadata> {
  const phone = phonePlatform();
  const platform = phone ?? 'web';
  const full = collect({
    isNative: phone !== null,
    nativePlatform: platform,
    getDeviceInfo: async () => (await loadPlugin('Device')).Device.getInfo(),
    getAppInfo: async () => (await loadPlugin('App')).App.getInfo(),
  });
  let stopTimer = () => {};
  const short = new Promise<ClientMetadata>((resolve) => {
    const type = phone ? appType(phone) : 'web';
    stopTimer = clock.after(2000, () => resolve({ type, platform, frontend_version: version }));
  });
  return Promise.race([full, short]).finally(stopTimer);
}
