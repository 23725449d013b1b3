import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useStore } from '../foundation/stores/Store';
import { browserServices } from './live/browserServices';
import { type LiveRecordingOptions, readAloudChoice } from './live/liveRecordingOptions';
import { LiveSession } from './live/LiveSession';

export type { LiveRecordingOptions } from './live/liveRecordingOptions';
export type { LiveSession };
export { readAloudChoice };

export const createLiveSession = (
  options: LiveRecordingOptions,
  services = browserServices,
): LiveSession => new LiveSession(options, services);

/** The owner's live meeting on a page without a `MeetingDesk`, for as long as that page is mounted. */
export function useLiveRecording(options: LiveRecordingOptions) {
  const [session] = useState(() => createLiveSession(options));
  const snapshot = useStore(session);
  useLayoutEffect(() => session.update(options));
  useSessionLife(session);

  const readAloud = JSON.stringify(readAloudChoice(options));
  useEffect(() => session.updateReadAloud(), [session, readAloud]);

  return useMemo(() => {
    const { levels, start, changeMicrophone, reconfigure, pause, resume, stop, sendRoomCommand } =
      session;
    return {
      ...snapshot,
      get audioLevels() {
        return session.audioLevels;
      },
      levels,
      start,
      changeMicrophone,
      reconfigure,
      pause,
      resume,
      stop,
      sendRoomCommand,
    };
  }, [session, snapshot]);
}

export type LiveRecordingSession = ReturnType<typeof useLiveRecording>;

function useSessionLife(session: LiveSession) {
  const isMounted = useRef(false);
  useEffect(() => {
    isMounted.current = true;
    document.addEventListener('visibilitychange', session.refreshClock);
    return () => {
      isMounted.current = false;
      document.removeEventListener('visibilitychange', session.refreshClock);
      // React mounts twice in development: only a screen that stays away ends the meeting.
      queueMicrotask(() => {
        if (!isMounted.current) session.dispose();
      });
    };
  }, [session]);
}
