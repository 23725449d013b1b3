import { httpStatus, isCancelled } from './failures';
import { OfflineRequestBlocked } from './offlineGate';

/**
 * Without an answer, or with one that speaks of a fault, the server may have done the work. Nobody
 * looks after a request that was given up: by then another user may be signed in.
 */
export const mayHaveArrived = (failure: unknown): boolean =>
  !(failure instanceof OfflineRequestBlocked) &&
  !isCancelled(failure) &&
  (httpStatus(failure) ?? 500) >= 500;
