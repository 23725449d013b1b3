import { type ReactNode, useDeferredValue } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { usePlan } from '../state/PlanContext';
import { BusyContext } from './useIsBusy';

/**
 * Tells the controls inside when a change is on its way. There can be more than a thousand: they
 * follow when there is time, and where the answer is faster, not at all.
 */
export function BusyScope({ children }: { children: ReactNode }) {
  const isBusy = useStore(usePlan().plan.busyTaskId, Boolean);
  return <BusyContext value={useDeferredValue(isBusy)}>{children}</BusyContext>;
}
