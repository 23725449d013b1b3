import { useStore } from '../../foundation/stores/Store';
import { usePlan } from '../state/PlanContext';

/** Whether a change of some task is on its way: until it is answered there can be no other. */
export const useIsBusy = (): boolean => useStore(usePlan().plan.busyTaskId, Boolean);
