/*
 * Draws the row of day heads, with weekday, date and marks for weekends and today, and supplies
 * the weekend test that the grid uses for its stripes. It is memoised, so the caller should keep
 * its props steady.
 */
import { memo, type Ref } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { toLocalDateKey } from '../dates/planDates';
import { weekdays } from './TimelineDays.texts';

type TimelineDaysProps = {
  ref: Ref<HTMLDivElement>;
  days: readonly Date[];
  /**
   * Must be written as toLocalDateKey writes it, since it is compared as text.
   */
  today: string;
  language: UiLanguage;
};

/**
 * getDay gives 0 for Sunday and 6 for Saturday, the only two that 6 divides.
 */
export const isWeekend = (day: Date): boolean => day.getDay() % 6 === 0;

/** The heads of the day columns. */
export const TimelineDays = memo(function TimelineDays({
  ref,
  days,
  today,
  language,
}: TimelineDaysProps) {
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
            <span className="Timeline-weekday">{weekdays[language][day.getDay()]}</span>
            {day.getDate()}/{day.getMonth() + 1}
          </div>
        );
      })}
    </div>
  );
});
