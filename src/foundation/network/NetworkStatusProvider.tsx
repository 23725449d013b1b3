import { createContext, useContext, useEffect, useState } from 'react';
import type { ReactNode } from 'react';
import { useLanguage } from '../ui_language/LanguageProvider';
import { PassingToast } from '../widgets/PassingToast';
import {
  getNetworkStatus,
  isOfflineSupported,
  networkStatusEvent,
  offlineWarningEvent,
  startNetworkMonitoring,
} from './networkStatus';
import type { NetworkStatusSnapshot, OfflineWarning, OfflineWarningReason } from './networkStatus';
import { networkStatusTexts } from './networkStatus.texts';

type NetworkStatusValue = NetworkStatusSnapshot & {
  isOnline: boolean;
  bannerVisible: boolean;
  bannerText: string;
  bannerCloseLabel: string;
  dismissBanner: () => void;
};

const browserStatus: NetworkStatusSnapshot = {
  isOffline: false,
  connectionType: 'web',
  lastOnlineAt: null,
};

/** On this port of the developer's own machine the banner can be looked at without a phone. */
const isBannerPreview = () =>
  !isOfflineSupported() &&
  ['localhost', '127.0.0.1'].includes(location.hostname) &&
  location.port === '3006';

const NetworkStatusContext = createContext<NetworkStatusValue | null>(null);

export function NetworkStatusProvider({ children }: { children: ReactNode }) {
  const texts = networkStatusTexts[useLanguage().language];
  const [status, setStatus] = useState(browserStatus);
  const [warning, setWarning] = useState<OfflineWarningReason | null>(null);
  const [isDismissed, setIsDismissed] = useState(false);
  const [isPreview, setIsPreview] = useState(isBannerPreview);

  useEffect(() => {
    if (!isOfflineSupported()) return;
    const onStatus = () => {
      setStatus(getNetworkStatus());
      if (!getNetworkStatus().isOffline) setIsDismissed(false);
    };
    const onWarning = (event: Event) => {
      const { detail } = event as CustomEvent<OfflineWarning | null>;
      setWarning(detail?.reason ?? 'offline_action');
    };
    window.addEventListener(networkStatusEvent, onStatus);
    window.addEventListener(offlineWarningEvent, onWarning);
    startNetworkMonitoring();
    return () => {
      window.removeEventListener(networkStatusEvent, onStatus);
      window.removeEventListener(offlineWarningEvent, onWarning);
    };
  }, []);

  const bannerVisible = isPreview || (status.isOffline && !isDismissed);
  const value: NetworkStatusValue = {
    ...status,
    isOnline: !status.isOffline,
    bannerVisible,
    bannerText: texts.banner,
    bannerCloseLabel: texts.close,
    dismissBanner: () => {
      setIsDismissed(true);
      setIsPreview(false);
    },
  };
  return (
    <NetworkStatusContext value={value}>
      {children}
      {warning && (
        <PassingToast
          tone="warning"
          place="center"
          aboveDialogs
          about={warning}
          shownMs={3200}
          onGone={() => setWarning(null)}
        >
          {texts.warnings[warning]}
        </PassingToast>
      )}
    </NetworkStatusContext>
  );
}

export function useNetworkStatus(): NetworkStatusValue {
  const value = useContext(NetworkStatusContext);
  if (!value) throw new Error('useNetworkStatus must be used inside NetworkStatusProvider');
  return value;
}
