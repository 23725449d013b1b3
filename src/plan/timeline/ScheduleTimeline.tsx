/*
 * Draws a schedule as a grid of days with a bar for each task, the baseline cards below when they
 * are switched on, and a menu for the bar last right-clicked. ScheduleTimeline works out the days,
 * the place of today and the size of the grid, then leaves the bars to TaskBars, which owns the
 * menu's state. All horizontal places are a day's index times dayWidth, so the day list, the
 * weekend stripes and the today line must count from the same first day.
 */
import '../board/planCard.css';
import './timeline.css';
import { type MouseEvent, useCallback, useState } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { GrowingList } from '../../foundation/widgets/lists/GrowingList';
import { Pill } from '../../foundation/widgets/Pill';
import { formatPlanDayLabel, scheduleDays, toLocalDateKey } from '../dates/planDates';
import { useToday } from '../../foundation/format/useToday';
import { useDrawnAtFirst } from '../board/useDrawnAtFirst';
import { PlanCard } from '../board/PlanCard';
import { taskPermissions } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { NoMatchingTasks } from '../tab/NoMatchingTasks';
import { scheduleCopy } from '../texts/planCopy.texts';
import { BaselineCards } from './BaselineCards';
import { dayWidth, rowHeight } from './barDates';
import { menuCorner, TaskMenu, type TaskMenuPlace } from './TaskMenu';
import { TimelineBar } from './TimelineBar';
import { isWeekend, TimelineDays } from './TimelineDays';
import { useDaysInSight } from './useDaysInSight';

/**
 * In pixels. At 80 a day, nine days make 720 and are widened to 760, while ten make 800 and keep
 * their own width.
 */
const narrowestGrid = 760;

type ScheduleTimelineProps = {
  schedule: Schedule;
  /** Those that the filters leave, in the plan's order. */
  tasks: readonly ScheduleTask[];
};

/** A column for each day of the plan, a bar for each task. */
export function ScheduleTimeline({ schedule, tasks }: ScheduleTimelineProps) {
  const { plan, language, locale } = usePlan();
  const showBaseline = useStore(plan.showBaseline);
  const days = scheduleDays(schedule);
  const today = toLocalDateKey(useToday());
  // Days are compared by their date keys, since two Date objects are never equal by ===. Outside
  // the plan this is -1, and the today line is left out.
  const todayPosition = days.findIndex((day) => toLocalDateKey(day) === today);
  // The day heads sit outside the section that scrolls, so the hook gives a ref for each of the
  // two and a handler for the section's scroll events.
  const { scroller, head, followScroll } = useDaysInSight(schedule.id, todayPosition);
  // May be wider than the days themselves. The lines behind the bars therefore use dayWidth times
  // the number of days, not this width.
  const width = Math.max(narrowestGrid, dayWidth * Math.max(days.length, 1));
  const range = [schedule.start_at, schedule.end_at].map((day) => formatPlanDayLabel(day, locale));
  const { timeline, emptyDesc } = scheduleCopy(language);

  return (
    <PlanCard
      title={timeline}
      facts={
        <>
          <span className="PlanCard-range">{range.join(' - ')}</span>
          <Pill>v{schedule.version}</Pill>
        </>
      }
    >
      {/* The heads of the days stay in sight as far as this reaches. */}
      <div>
        <div className="Timeline-head">
          <TimelineDays ref={head} days={days} today={today} language={language} />
        </div>
        <section
          ref={scroller}
          className="Timeline"
          aria-label={timeline}
          // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- The keys that scroll must reach it.
          tabIndex={0}
          onScroll={followScroll}
        >
          <div
            className="Timeline-body"
            style={{ width, height: Math.max(620, rowHeight * tasks.length + 96) }}
          >
            <span className="Timeline-lines" style={{ width: dayWidth * days.length }} />
            {days.map(
              (day, position) =>
                isWeekend(day) && (
                  <span
                    key={position}
                    className="Timeline-weekend"
                    style={{ left: position * dayWidth }}
                  />
                ),
            )}
            {todayPosition >= 0 && (
              <span
                className="Timeline-today"
                style={{ left: todayPosition * dayWidth + dayWidth / 2 }}
              />
            )}
            {tasks.length === 0 ? (
              <div className="Timeline-empty">
                {schedule.tasks.length > 0 ? <NoMatchingTasks /> : <p>{emptyDesc}</p>}
              </div>
            ) : (
              <TaskBars
                schedule={schedule}
                tasks={tasks}
                today={today}
                showBaseline={showBaseline}
              />
            )}
          </div>
        </section>
      </div>
      {showBaseline && <BaselineCards tasks={tasks} />}
    </PlanCard>
  );
}

type TaskBarsProps = ScheduleTimelineProps & { today: string; showBaseline: boolean };

/**
 * What is left in `shared` is today and showBaseline, passed unread to each bar. A prop added to
 * TaskBarsProps goes to the bars as well unless it is taken out here.
 */
function TaskBars({ schedule, tasks, ...shared }: TaskBarsProps) {
  const { plan, userId, admin } = usePlan();
  const atFirst = useDrawnAtFirst(schedule);
  const filters = useStore(plan.filters);
  // Holds the task as it was when the menu opened, but only its id is relied on later: the task is
  // looked up again at each render, and the menu goes when it is no longer among the tasks shown.
  const [menu, setMenu] = useState<TaskMenuPlace | null>(null);
  // Without dependencies the function stays the same from render to render, so it gives the
  // memoised bars no reason to be drawn again.
  const openMenu = useCallback((event: MouseEvent<HTMLElement>, task: ScheduleTask) => {
    // Keeps the browser's own context menu from opening over this one.
    event.preventDefault();
    const { currentTarget: bar, target, clientX, clientY } = event;
    // A right-click may land on the icon inside a button, so the nearest button around it counts
    // as the opener. Anywhere else on the bar, the bar itself does.
    const opener = target instanceof Element ? target.closest('button') : null;
    setMenu({ task, at: menuCorner(clientX, clientY), opener: opener ?? bar });
  }, []);
  const closeMenu = useCallback(() => setMenu(null), []);
  // The plan may have been read anew since.
  const menuTask = menu && tasks.find(({ id }) => id === menu.task.id);

  return (
    <>
      <GrowingList rows={tasks} nameOf={({ title }) => title} view={filters} atFirst={atFirst}>
        {(rows) => (
          <div className="Timeline-bars" style={{ height: rowHeight * rows.length }}>
            {rows.map((task, row) => (
              <TimelineBar
                key={task.id}
                task={task}
                schedule={schedule}
                row={row}
                onMenu={openMenu}
                {...shared}
              />
            ))}
          </div>
        )}
      </GrowingList>
      {menuTask && taskPermissions(menuTask, userId, admin).edit && (
        <TaskMenu {...menu} task={menuTask} onClose={closeMenu} />
      )}
    </>
  );
}
