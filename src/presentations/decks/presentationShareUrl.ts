import { webAppOrigin } from '../../foundation/config';
import { isNativeApp } from '../../foundation/network/networkStatus';
import type { PresentationItem } from '../../foundation/records/presentation';

/** The deck's public address; empty while it isn't shared. The phone app's own origin opens nowhere else. */
export function presentationShareUrl({
  share_enabled: isShared,
  share_token: token,
}: Pick<PresentationItem, 'share_enabled' | 'share_token'>): string {
  const origin = isNativeApp() ? webAppOrigin : window.location.origin;
  return isShared && token ? `${origin}/presentations/share/${encodeURIComponent(token)}` : '';
}
