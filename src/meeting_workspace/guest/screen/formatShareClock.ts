import { twoDigits } from '../../../foundation/format/twoDigits';

/** Minutes and seconds, without hours: "75:00". */
export function formatShareClock(seconds: number): string {
  const total = Math.max(0, Math.floor(seconds) || 0);
  return `${twoDigits(Math.floor(total / 60))}:${twoDigits(total % 60)}`;
}
