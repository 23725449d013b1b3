import { type ReactNode, useCallback, useState } from 'react';
import { clearProjectsCache } from '../foundation/api/projectsListCache';
import { LanguageProvider } from '../foundation/ui_language/LanguageProvider';
import { BackNavigation } from '../foundation/navigation/BackNavigation';
import { NetworkStatusProvider } from '../foundation/network/NetworkStatusProvider';
import { phoneOnly } from '../foundation/phone/phoneOnly';
import { AuthProvider, useAuthContext } from '../foundation/session/AuthProvider';
import { AppShell } from '../foundation/shell/AppShell';
import { AppShellProvider } from '../foundation/shell/appShellContext';
import { ActiveMeetingProvider } from '../meeting_capture/ActiveMeetingProvider';
import { loadRecordingWorkspace } from '../meeting_workspace/loadRecordingWorkspace';
import { CodeGoneToast } from './CodeGoneToast';
import { PageError } from './PageError';

const DeepLinkListener = phoneOnly(async () => {
  const { DeepLinkListener: Part } = await import('../foundation/phone/DeepLinkListener');
  return Part;
});
const PushNotificationBridge = phoneOnly(async () => {
  const { PushNotificationBridge: Part } =
    await import('../foundation/phone/PushNotificationBridge');
  return Part;
});
const RecordingForegroundService = phoneOnly(async () => {
  const { RecordingForegroundService: Part } =
    await import('../foundation/phone/RecordingForegroundService');
  return Part;
});
const PullToRefresh = phoneOnly(async () => {
  const { PullToRefresh: Part } = await import('../foundation/phone/PullToRefresh');
  return Part;
});

const workspaceFailure = <PageError />;

/** The frame and the page in it, begun anew when another tab signs another user in. */
function UserShell({ children }: { children: ReactNode }) {
  const { takeovers } = useAuthContext();
  return <AppShell key={takeovers}>{children}</AppShell>;
}

/**
 * What every page stands in. It stays mounted while the user moves between pages, and so does a live
 * meeting; a pull to refresh starts only the frame and the page in it anew.
 */
export function Providers({ children }: { children: ReactNode }) {
  const [refreshes, setRefreshes] = useState(0);
  const refresh = useCallback(() => {
    clearProjectsCache();
    setRefreshes((count) => count + 1);
  }, []);
  return (
    <LanguageProvider>
      <NetworkStatusProvider>
        <AuthProvider>
          <DeepLinkListener />
          <PushNotificationBridge />
          <RecordingForegroundService />
          <AppShellProvider>
            <ActiveMeetingProvider
              loadWorkspace={loadRecordingWorkspace}
              failure={workspaceFailure}
            >
              <PullToRefresh onRefresh={refresh} />
              <BackNavigation />
              <CodeGoneToast />
              <UserShell key={refreshes}>{children}</UserShell>
            </ActiveMeetingProvider>
          </AppShellProvider>
        </AuthProvider>
      </NetworkStatusProvider>
    </LanguageProvider>
  );
}
