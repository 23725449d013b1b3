import { planDayEnd, planDayStart } from '../../src/plan/dates/planDay.ts';

const dayMs = 86_400_000;

/** So many days after `from`, a "yyyy-mm-dd" or longer; without it, after today. */
export function dayAfter(days: number, from = new Date().toISOString()): string {
  const start = Date.parse(`${from.slice(0, 10)}T00:00:00Z`);
  return new Date(start + days * dayMs).toISOString().slice(0, 10);
}

export const daysFrom = (start: string, end: string): number =>
  Math.round((Date.parse(end.slice(0, 10)) - Date.parse(start.slice(0, 10))) / dayMs);

export const span = (firstDay: string, lastDay: string) => ({
  start_at: planDayStart(firstDay),
  end_at: planDayEnd(lastDay),
});
