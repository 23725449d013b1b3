import { ApiFailure } from './failures';
import type { RequestOptions } from './transport';

/** A request to which no answer ever comes: only its own time limit ends it. */
export const unanswered = ({ timeout }: RequestOptions = {}) =>
  new Promise<never>((_answer, fail) => {
    if (timeout) setTimeout(() => fail(new ApiFailure('No answer in time.')), timeout);
  });
