import { formatElapsed } from '../../foundation/format/formatElapsed';

/** When in the meeting something was said. */
export const formatTimeRange = (start: number, end: number): string =>
  end > start ? `${formatElapsed(start)} - ${formatElapsed(end)}` : formatElapsed(start);
