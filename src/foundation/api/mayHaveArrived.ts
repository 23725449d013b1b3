import { httpStatus } from './failures';
import { OfflineRequestBlocked } from './offlineGate';

/** Without an answer, or with one that speaks of a fault, the server may have done the work. */
export const mayHaveArrived = (failure: unknown): boolean =>
  !(failure instanceof OfflineRequestBlocked) && (httpStatus(failure) ?? 500) >= 500;
