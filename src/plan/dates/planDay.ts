/** A plan's dates are calendar days, the same in every time zone; the server takes them as moments in UTC. */

export const planDayStart = (day: string): string => `${day}T00:00:00.000Z`;

export const planDayEnd = (day: string): string => `${day}T23:59:59.000Z`;
