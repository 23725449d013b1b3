import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { useLocation } from 'react-router';
import { apiClient } from '../foundation/api/apiClient';
import { unfinishedMeetingPath } from '../foundation/api/paths';
import { ActiveMeetingContext } from '../foundation/meeting/activeMeeting';
import { useRouter } from '../foundation/navigation/useRouter';
import { phoneOnly } from '../foundation/phone/phoneOnly';
import type { Recording } from '../foundation/records/recording';
import { useAuthContext } from '../foundation/session/AuthProvider';
import { ActiveMeetingHost } from './host/ActiveMeetingHost';
import { HostedWorkspace, type LoadWorkspace } from './host/HostedWorkspace';
import { MiniMeeting } from './host/MiniMeeting';
import { ReconnectNotice } from './host/ReconnectNotice';
import { ReconnectWatch } from './host/ReconnectWatch';
import { isPhoneRecording, stopOthersOnPhone, stopPhone } from './live/isPhoneRecording';

const findUnfinished = async () =>
  (await apiClient.get<Recording | null>(unfinishedMeetingPath, { background: true })).data;

const LeftRecordingToast = phoneOnly(async () => {
  const { LeftRecordingToast: Part } = await import('./offline/LeftRecordingToast');
  return Part;
});

type ActiveMeetingProviderProps = {
  loadWorkspace: LoadWorkspace;
  /** Shown in place of a workspace that broke down or can't be loaded. */
  failure: ReactNode;
  children: ReactNode;
};

/** Keeps the user's live meeting running on every page, in full view or out of sight. */
export function ActiveMeetingProvider({
  loadWorkspace,
  failure,
  children,
}: ActiveMeetingProviderProps) {
  const router = useRouter();
  const [host] = useState(
    () =>
      new ActiveMeetingHost({
        router,
        address: () => window.location,
        reconnect: new ReconnectWatch({ findUnfinished }),
        phone: { isRecording: isPhoneRecording, stop: stopPhone, stopOthers: stopOthersOnPhone },
      }),
  );
  const { pathname, search } = useLocation();
  const session = useAuthContext();
  // The host must know the page first: the page's own effects may open a workspace on it.
  useLayoutEffect(() => host.followPage({ pathname, search }), [host, pathname, search]);
  useLayoutEffect(() => host.followSession(session), [host, session]);
  useEffect(() => host.connect(), [host]);
  useEffect(() => {
    window.addEventListener('pagehide', host.leavePage);
    return () => window.removeEventListener('pagehide', host.leavePage);
  }, [host]);

  return (
    <ActiveMeetingContext value={host.meeting}>
      {children}
      <ReconnectNotice host={host} />
      <HostedWorkspace host={host} loadWorkspace={loadWorkspace} failure={failure} />
      <MiniMeeting host={host} />
      <LeftRecordingToast />
    </ActiveMeetingContext>
  );
}
