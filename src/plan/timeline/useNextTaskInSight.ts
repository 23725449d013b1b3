import { type RefObject, useEffect } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { useLatest } from '../../foundation/widgets/useLatest';
import { taskProgress } from '../rules/taskRules';
import { rowHeight } from './barDates';
import { scrollBehavior } from './scrollBehavior';

/**
 * Scrolls down to the first unfinished task of a version that has just come on screen, if it lies
 * below the window's edge: the timeline does the same with today's column. No further than that task
 * needs, so that the plan's controls stay. Not when somebody only looks at another view and back,
 * since the page would move from under the hand.
 */
export function useNextTaskInSight(
  tab: RefObject<HTMLElement | null>,
  schedule: Schedule | null,
  tasks: readonly ScheduleTask[],
) {
  const columns = schedule?.workflow_columns ?? [];
  const latest = useLatest(() => tasks.findIndex((task) => taskProgress(task, columns) < 100));

  useEffect(() => {
    const body = tab.current?.querySelector('.Timeline-body');
    const row = latest.current();
    if (!body || row < 0 || window.scrollY > 0) return;
    const edge = window.innerHeight - Number.parseFloat(getComputedStyle(body).scrollMarginBottom);
    const hidden = body.getBoundingClientRect().top + (row + 1) * rowHeight - edge;
    if (hidden > 0) window.scrollTo({ top: hidden, behavior: scrollBehavior() });
  }, [tab, latest, schedule?.id]);
}
