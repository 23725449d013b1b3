import { useRef, useState } from 'react';
import type { ScheduleTask } from '../../foundation/records/plan';
import { usePlan } from '../state/PlanContext';

/**
 * Changes a task in place. The value to show meanwhile is given until the server has answered.
 * Changes that follow quickly are not lost: the latest is sent as soon as the one before is answered.
 * `update` is done when none is on its way any more, and tells whether all were saved.
 */
export function useQuickUpdate(taskId: string) {
  const { plan } = usePlan();
  const [shown, setShown] = useState<Partial<ScheduleTask> | null>(null);
  const waiting = useRef<Partial<ScheduleTask> | null>(null);
  const sending = useRef<Promise<boolean> | null>(null);

  async function update(updates: Partial<ScheduleTask>) {
    setShown(updates);
    waiting.current = updates;
    sending.current ??= send().finally(() => (sending.current = null));
    return sending.current;
  }

  async function send() {
    let seen = plan.schedule?.tasks.find(({ id }) => id === taskId);
    let isSaved = false;
    while (seen && waiting.current) {
      const latest: Partial<ScheduleTask> = waiting.current;
      waiting.current = null;
      // One after the other: each builds on the one before, and falls with it.
      isSaved = await plan.updateScheduleTask(taskId, latest, seen);
      if (!isSaved) break;
      seen = { ...seen, ...latest };
    }
    waiting.current = null;
    setShown(null);
    return isSaved;
  }

  return [shown, update] as const;
}
