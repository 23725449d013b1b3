/*
 * Adds up a company's meetings for one month, in total and by day. Months and days are matched as
 * the beginning of the created_at text, so "2024-07" takes in "2024-07-15T09:00".
 */
import type { CompanyInvoice } from '../../src/foundation/records/master.ts';
import type { World } from '../world.ts';

/** All meetings of a month, by UTC, in the projects whose owners belong to the company. */
export function invoiceOf(
  { people, projects }: World,
  company: { id: string; name: string },
  month: string,
): CompanyInvoice {
  const owners = people.filter(({ company_id: id }) => id === company.id).map(({ id }) => id);
  const meetings = projects
    .filter(({ owner_id: ownerId }) => owners.includes(ownerId))
    .flatMap((project) => project.meetings)
    .filter(({ created_at: time }) => time.startsWith(month));
  // Days without meetings don't appear. Meetings on the 3rd, the 1st and the 3rd again give two
  // days, the 1st before the 3rd.
  const days = [...new Set(meetings.map(({ created_at: time }) => time.slice(0, 10)))].sort();
  // Serves both the month and each day, so the days add up to the total. A meeting without a
  // duration is counted with 0 seconds.
  const usage = (counted: typeof meetings) => ({
    meeting_count: counted.length,
    total_seconds: counted.reduce((sum, meeting) => sum + (meeting.duration_seconds ?? 0), 0),
  });
  return {
    month,
    company_name: company.name,
    ...usage(meetings),
    project_count: new Set(meetings.map(({ project_id: id }) => id)).size,
    daily_usage: days.map((date) => ({
      date,
      ...usage(meetings.filter(({ created_at: time }) => time.startsWith(date))),
    })),
  };
}
