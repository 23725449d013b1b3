import { twoDigits } from '../../foundation/format/twoDigits';

/** The number beside a row, from "01": by its stored sequence, or else by its position. */
export function formatSegmentNumber(sequence: number | null | undefined, position: number): string {
  const isStored = Number.isInteger(sequence) && Number(sequence) >= 0;
  return twoDigits((isStored ? Number(sequence) : Math.max(0, position)) + 1);
}
