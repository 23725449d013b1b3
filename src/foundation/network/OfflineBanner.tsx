import { WifiOff } from '../widgets/icons';
import { markAround } from '../widgets/markAround';
import { Notice } from '../widgets/Notice';
import { useNetworkStatus } from './NetworkStatusProvider';

const markPage = markAround(':root', 'data-offline');

/** The line under the frame's header that tells that the phone is offline. */
export function OfflineBanner() {
  const { bannerVisible, bannerText, bannerCloseLabel, dismissBanner } = useNetworkStatus();
  if (!bannerVisible) return null;
  return (
    <Notice
      ref={markPage}
      className="OfflineBanner"
      tone="warning"
      icon={WifiOff}
      dismiss={{ label: bannerCloseLabel, onClick: dismissBanner }}
    >
      {bannerText}
    </Notice>
  );
}
