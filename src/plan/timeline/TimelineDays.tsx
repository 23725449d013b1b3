import { memo, type Ref } from 'react';
import { toLocalDateKey } from '../dates/planDates';

type TimelineDaysProps = {
  ref: Ref<HTMLDivElement>;
  days: readonly Date[];
  today: string;
  locale: string;
};

export const isWeekend = (day: Date): boolean => day.getDay() % 6 === 0;

/** The heads of the day columns. */
export const TimelineDays = memo(function TimelineDays({
  ref,
  days,
  today,
  locale,
}: TimelineDaysProps) {
  const weekday = new Intl.DateTimeFormat(locale, { weekday: 'short' });
  return (
    <div ref={ref} className="Timeline-days">
      {days.map((day) => {
        const key = toLocalDateKey(day);
        return (
          <div
            key={key}
            className="Timeline-day"
            data-weekend={isWeekend(day) || undefined}
            data-today={key === today || undefined}
            aria-current={key === today ? 'date' : undefined}
          >
            <span className="Timeline-weekday">
              {weekday.format(day).toLocaleUpperCase(locale)}
            </span>
            {day.getDate()}/{day.getMonth() + 1}
          </div>
        );
      })}
    </div>
  );
});
