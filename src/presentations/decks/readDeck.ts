import { ApiFailure } from '../../foundation/api/failures';
import { isRecord } from '../../foundation/isRecord';
import type { PresentationBundle } from '../../foundation/records/presentation';

/** A network's own sign-in answer comes as a success, too, and must not take the deck's place. */
export function readDeck(answer: unknown): PresentationBundle {
  // What has slides is a deck; the server's contract vouches for the rest.
  if (isRecord(answer) && Array.isArray(answer.slides)) return answer as PresentationBundle;
  throw new ApiFailure('The answer is no deck.');
}
