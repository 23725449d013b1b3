import { twoDigits } from '../../foundation/format/twoDigits';

/** The number beside a row, from "01": its stored place, or its place in the list while it has none. */
export function formatSegmentNumber(sequence: number | null | undefined, position: number): string {
  const isStored = Number.isInteger(sequence) && Number(sequence) >= 0;
  return twoDigits((isStored ? Number(sequence) : Math.max(0, position)) + 1);
}
