import { WifiOff } from '../widgets/icons';
import { Notice } from '../widgets/Notice';
import { useNetworkStatus } from './NetworkStatusProvider';

/** The line under the frame's header that tells that the phone is offline. */
export function OfflineBanner() {
  const { bannerVisible, bannerText, bannerCloseLabel, dismissBanner } = useNetworkStatus();
  if (!bannerVisible) return null;
  return (
    <Notice
      className="OfflineBanner"
      tone="warning"
      icon={WifiOff}
      dismiss={{ label: bannerCloseLabel, onClick: dismissBanner }}
    >
      {bannerText}
    </Notice>
  );
}
