import { httpStatus } from '../../foundation/api/failures';
import { OfflineRequestBlocked } from '../../foundation/api/offlineGate';

/** Without an answer, or with one that speaks of a fault, the server may have done the work. */
export const mayHaveArrived = (failure: unknown): boolean =>
  !(failure instanceof OfflineRequestBlocked) && (httpStatus(failure) ?? 500) >= 500;
