import { formatElapsed } from '../../foundation/format/formatElapsed';

export const formatTimeRange = (start: number, end: number): string =>
  end > start ? `${formatElapsed(start)} - ${formatElapsed(end)}` : formatElapsed(start);
