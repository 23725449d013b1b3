import { type ReactNode, useEffect, useLayoutEffect, useState } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { isLiveElsewhere, useActiveMeetingStore } from '../../foundation/meeting/activeMeeting';
import { useRouter } from '../../foundation/navigation/useRouter';
import { useKeepAwake } from '../../foundation/phone/useKeepAwake';
import { derive, useStore, watch } from '../../foundation/stores/Store';
import { useTabInSight } from '../../foundation/widgets/useTabInSight';
import { createMeetingDesk, type MeetingDeskOptions } from './MeetingDesk';
import type { MeetingDeskHandlers } from './MeetingDeskHandlers';
import { useLife } from './useLife';
import { MeetingDeskContext } from './useMeetingDesk';

type MeetingDeskProviderProps = Omit<MeetingDeskOptions, 'language'> &
  Pick<MeetingDeskHandlers, 'onStateChange' | 'onComplete' | 'onResume'> & {
    /** False while another page is shown and this screen is only kept in the background. */
    isShown?: boolean;
    /** Hides the screen, where the user would otherwise leave it. */
    onMinimize?: () => void;
    children: ReactNode;
  };

/** Holds one meeting for one user. Another meeting or user needs another `key`. */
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
        // `replace`, as the browser's way back would otherwise lead to the deleted meeting.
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
  const isInSight = useTabInSight() && isShown;
  useEffect(() => desk.isShown.set(isInSight), [desk, isInSight]);
  useKeepAwake(useStore(desk.facts, ({ isLive }) => isLive));
  useEffect(
    () =>
      watch(desk.ending.pausedDialog, (dialog) => {
        // Brings a hidden meeting into sight: nobody would notice that it is no longer recorded.
        if (dialog === 'open') host.getSnapshot().expandMeetingWorkspace();
      }),
    [desk, host],
  );
  useLife(desk);

  return <MeetingDeskContext value={desk}>{children}</MeetingDeskContext>;
}
