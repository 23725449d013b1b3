import { ApiFailure } from '../../foundation/api/failures';
import { isRecord } from '../../foundation/isRecord';

/** A network's own sign-in answer comes as a success, too, but orders nothing. */
export function readOrdered<Item extends { id: string }>(answer: Item): Item {
  if (isRecord(answer) && answer.id) return answer;
  throw new ApiFailure('The answer is not what was ordered.');
}
