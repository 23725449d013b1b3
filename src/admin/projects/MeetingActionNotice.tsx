import { useEffect } from 'react';
import { Toast } from '../../foundation/widgets/Toast';
import { useMasterTexts } from '../texts/useMasterTexts';
import type { MeetingAction } from './MeetingActionDialog';

/** A new object for each action: the same one done again is told for as long as the first. */
export type DoneAction = { name: string; action: MeetingAction };

const shownMs = 3200;

export function MeetingActionNotice({ done, onGone }: { done: DoneAction; onGone: () => void }) {
  const { projects: own } = useMasterTexts().texts;
  useEffect(() => {
    const timer = setTimeout(onGone, shownMs);
    return () => clearTimeout(timer);
    // oxlint-disable-next-line react/exhaustive-deps -- Only another action starts the time anew.
  }, [done]);
  return (
    <Toast tone="success" aboveDialogs>
      {done.action === 'delete'
        ? own.deleteMeetingSuccess(done.name)
        : own.restoreMeetingSuccess(done.name)}
    </Toast>
  );
}
