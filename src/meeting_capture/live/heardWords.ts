import { type LiveSegment, normalizeLiveSegment, readFinalSegments } from '../liveSegment';
import type { ServerMessage } from '../serverMessage';

/** What has been said in a running meeting. */
export type HeardWords = {
  segments: readonly LiveSegment[];
  /** At most one: the sentence that is being said. */
  partialSegments: readonly LiveSegment[];
};

const none: readonly LiveSegment[] = [];

export const nothingHeard: HeardWords = { segments: none, partialSegments: none };

/** A finished sentence: in the place of the one with its id, else at the end. */
export function putFinal(
  { segments, partialSegments }: HeardWords,
  segment: LiveSegment,
): HeardWords {
  // New sentences come at the end, so a known one is found soonest from there.
  const place = segments.findLastIndex(({ id }) => id === segment.id);
  return {
    segments: place < 0 ? [...segments, segment] : segments.with(place, segment),
    partialSegments: withoutPartial(partialSegments, segment.id),
  };
}

export const withoutPartial = (
  partials: readonly LiveSegment[],
  id: string,
): readonly LiveSegment[] => (partials.some((partial) => partial.id === id) ? none : partials);

/** Applies one message to the words of a meeting; null when it is about other things. */
export function hearWords(words: HeardWords, message: ServerMessage): HeardWords | null {
  switch (message.type) {
    case 'partial_segment':
      return { ...words, partialSegments: [normalizeLiveSegment(message, { isFinal: false })] };
    case 'partial_reset':
      return { ...words, partialSegments: none };
    case 'segment':
      return putFinal(words, normalizeLiveSegment(message, { isFinal: true }));
    case 'speakers_update': {
      const list = Array.isArray(message.segments) ? message.segments : none;
      const segments = readFinalSegments(list, { current: words.segments });
      return { segments, partialSegments: none };
    }
    default:
      return null;
  }
}
