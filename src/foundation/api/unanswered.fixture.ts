import { ApiFailure } from './failures';
import { usualLimitMs } from './timeLimits';
import type { RequestOptions } from './transport';

/** A request to which no answer ever comes: only its time limit ends it. */
export const unanswered = ({ timeout = usualLimitMs }: RequestOptions = {}) =>
  new Promise<never>((_answer, fail) => {
    setTimeout(() => fail(new ApiFailure('No answer in time.')), timeout);
  });
