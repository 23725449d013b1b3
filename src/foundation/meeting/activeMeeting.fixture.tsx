import type { ReactNode } from 'react';
import { Store } from '../stores/Store';
import { type ActiveMeeting, ActiveMeetingContext } from './activeMeeting';

const ignore = () => undefined;

const nothingHosted: ActiveMeeting = {
  activeMeeting: null,
  workspaceVisible: false,
  openMeetingWorkspace: ignore,
  closeMeetingWorkspace: ignore,
  minimizeMeetingWorkspace: ignore,
  expandMeetingWorkspace: ignore,
};

type FakeActiveMeetingProps = { meeting?: Partial<ActiveMeeting>; children: ReactNode };

/** Stands in for the host of the active meeting; without `meeting` it has none. */
export const FakeActiveMeeting = ({ meeting, children }: FakeActiveMeetingProps) => (
  <ActiveMeetingContext value={new Store({ ...nothingHosted, ...meeting })}>
    {children}
  </ActiveMeetingContext>
);
