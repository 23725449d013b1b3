import { isRecord } from '../foundation/isRecord';

/** One piece of the transcript as the live session holds it. */
export type LiveSegment = {
  id: string;
  speaker: string;
  text: string;
  /** Seconds since the meeting began. */
  start: number;
  end: number;
  isFinal: boolean;
  translationText?: string;
  translationLanguage?: string;
  sourceLanguage?: string;
  translationIsFinal: boolean;
};

type SegmentRecord = Readonly<Record<string, unknown>>;

const asText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

const asSeconds = (value: unknown): number => Number(value) || 0;

/** A record without an id is known by its place in the meeting. */
const placeKey = ({ start, end }: SegmentRecord) =>
  `${asText(start || 0) || '0'}-${asText(end || 0) || '0'}`;

export function normalizeLiveSegment(
  record: SegmentRecord,
  { isFinal, fallbackKey }: { isFinal: boolean; fallbackKey?: string },
): LiveSegment {
  const { translation_text, translation_language, source_language, language } = record;
  const spoken = typeof source_language === 'string' ? source_language : language;
  return {
    id: asText(record.id) || asText(record.item_id) || (fallbackKey ?? placeKey(record)),
    speaker: asText(record.speaker) || 'Speaker 1',
    text: asText(record.text),
    start: asSeconds(record.start),
    end: asSeconds(record.end),
    isFinal,
    ...(typeof translation_text === 'string' && { translationText: translation_text }),
    ...(typeof translation_language === 'string' && { translationLanguage: translation_language }),
    ...(typeof spoken === 'string' && { sourceLanguage: spoken }),
    translationIsFinal: record.translation_is_final !== false,
  };
}

function isSameSegment(one: LiveSegment, other: LiveSegment): boolean {
  const names = Object.keys({ ...one, ...other }) as (keyof LiveSegment)[];
  return names.every((name) => one[name] === other[name]);
}

/**
 * Reads the server's whole list. Segments that did not change stay the same objects, so their rows
 * need no redraw.
 */
export function readFinalSegments(
  list: unknown,
  {
    current = [],
    without,
  }: { current?: readonly LiveSegment[]; without?: ReadonlySet<string> } = {},
): readonly LiveSegment[] {
  if (!Array.isArray(list)) return current;
  const held = new Map(current.map((segment) => [segment.id, segment]));
  const segments = list
    .filter(isRecord)
    .map((record) => normalizeLiveSegment(record, { isFinal: true }))
    .filter(({ id }) => !without?.has(id))
    .map((segment) => {
      const before = held.get(segment.id);
      return before && isSameSegment(before, segment) ? before : segment;
    });
  const isUnchanged =
    segments.length === current.length &&
    segments.every((segment, index) => segment === current[index]);
  return isUnchanged ? current : segments;
}
