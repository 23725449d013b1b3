import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { isLiveElsewhere, useActiveMeetingStore } from '../../foundation/meeting/activeMeeting';
import { useRouter } from '../../foundation/navigation/useRouter';
import { useKeepAwake } from '../../foundation/phone/useKeepAwake';
import { derive, useStore, watch } from '../../foundation/stores/Store';
import { createMeetingDesk, type MeetingDeskOptions } from './MeetingDesk';
import type { MeetingDeskHandlers } from './MeetingDeskHandlers';
import { useLife } from './useLife';
import { MeetingDeskContext } from './useMeetingDesk';

type MeetingDeskProviderProps = Omit<MeetingDeskOptions, 'language'> &
  Pick<MeetingDeskHandlers, 'onStateChange' | 'onComplete' | 'onResume'> & {
    /** False while the screen is only kept, and another page is shown. */
    isShown?: boolean;
    /** Puts the screen out of sight in place of leaving it. */
    onMinimize?: () => void;
    children: ReactNode;
  };

/** Holds one meeting for one user. For another of either it takes another `key`. */
export function MeetingDeskProvider({
  isShown = true,
  onMinimize,
  onStateChange,
  onComplete,
  onResume,
  children,
  ...options
}: MeetingDeskProviderProps) {
  const { recordingId, initialRecording, order } = options;
  const { language } = useLanguage();
  const router = useRouter();
  const host = useActiveMeetingStore();
  const [desk] = useState(() =>
    createMeetingDesk({
      ...options,
      language,
      isLiveElsewhere: derive([host], ({ activeMeeting }) =>
        isLiveElsewhere(activeMeeting, recordingId),
      ),
    }),
  );

  useLayoutEffect(() =>
    desk.update({
      onLeave: onMinimize ?? router.push,
      onDeleted: (listHref) => {
        // In place of the meeting: the way back must not lead to what is gone.
        if (isShown) router.replace(listHref);
        const { activeMeeting, closeMeetingWorkspace } = host.getSnapshot();
        if (activeMeeting?.recordingId === recordingId) closeMeetingWorkspace();
      },
      onStateChange,
      onComplete,
      onResume,
    }),
  );
  useEffect(() => {
    if (initialRecording?.id === recordingId) desk.record.take(initialRecording);
  }, [desk, recordingId, initialRecording]);
  useEffect(() => desk.transcript.setOrder(order), [desk, order]);
  useEffect(() => desk.language.set(language), [desk, language]);
  useEffect(() => desk.isShown.set(isShown), [desk, isShown]);
  useKeepAwake(useStore(desk.facts, ({ isLive }) => isLive));
  useEffect(
    () =>
      watch(desk.ending.pausedDialog, (dialog) => {
        // Nothing is recorded any more, and out of sight nobody would know.
        if (dialog === 'open') host.getSnapshot().expandMeetingWorkspace();
      }),
    [desk, host],
  );
  useLife(desk);

  return <MeetingDeskContext value={desk}>{children}</MeetingDeskContext>;
}
