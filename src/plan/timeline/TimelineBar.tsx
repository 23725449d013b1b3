/*
 * Draws one row of the timeline: the task's bar with its title, people, progress and controls, and
 * the pointer that names it when the bar can't. The dates come from useBarDrag and not straight
 * from the task, and they feed the row's place, the tooltip and the labels of the handles, so
 * these agree with each other. The user's permissions decide whether the bar can be edited, while
 * the button for the details is there for everyone.
 */
import { type CSSProperties, type MouseEvent, memo } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import type { Hue } from '../../foundation/widgets/hue';
import { Eye, MoveHorizontal } from '../../foundation/widgets/icons';
import { IconButton } from '../../foundation/widgets/IconButton';
import { formatPlanDayLabel } from '../dates/planDates';
import { isDrawnAlike } from '../board/isDrawnAlike';
import { isOnControl } from '../board/isOnControl';
import { taskPeople } from '../board/taskPeople';
import { taskPermissions, taskProgress } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { BarPointer } from './BarPointer';
import { nameSide } from './nameSide';
import { PlannedBar } from './PlannedBar';
import { TaskSign } from './TaskSign';
import { barPlace, useBarDrag } from './useBarDrag';

/** Rows next to each other differ; that is all the colour says. */
const rowHues = ['violet', 'orange', 'rose', 'slate', 'indigo'] as const satisfies Hue[];

type TimelineBarProps = {
  task: ScheduleTask;
  schedule: Schedule;
  /**
   * The index among the rows drawn, from 0. It sets the vertical place and the colour: with five
   * hues, row 5 is violet again like row 0.
   */
  row: number;
  /** As "yyyy-mm-dd". */
  today: string;
  showBaseline: boolean;
  onMenu: (event: MouseEvent<HTMLElement>, task: ScheduleTask) => void;
};

/**
 * When the parent renders, isDrawnAlike decides in place of React's own comparison whether the bar
 * is drawn again. A new prop has to be considered there too, or a change to it may not show.
 */
export const TimelineBar = memo(function TimelineBar({
  task,
  schedule,
  row,
  today,
  showBaseline,
  onMenu,
}: TimelineBarProps) {
  const { plan, editor, userId, admin, language, locale, memberName } = usePlan();
  const people = taskPeople(task, memberName, language);
  const { bar, dates, handleOf } = useBarDrag(task, schedule);
  const copy = scheduleCopy(language);
  // Governs the double-click, the context menu and both drag handles. Without it a right-click
  // isn't passed on, so the browser's own menu appears.
  const { edit } = taskPermissions(task, userId, admin);
  // A percentage. Exactly 100 is what makes TaskSign show the task as done, ahead of blocked or
  // late.
  const progress = taskProgress(task, schedule.workflow_columns);
  const days = [dates.start_at, dates.end_at].map((day) => formatPlanDayLabel(day, locale));
  // The date is part of the name: arrow keys change it, and a screen reader reads the name again.
  const ends = { start: `${copy.startDate}: ${days[0]}`, end: `${copy.endDate}: ${days[1]}` };
  // A missing WBS code is dropped before joining, so the title stands alone without a leading dot.
  const name = [task.wbs_code, task.title].filter(Boolean).join(' · ');
  // One line of the tooltip each. Empty parts are dropped, so a blank description leaves no empty
  // line.
  const about = [name, task.description?.trim(), days.join(' - '), people].filter(Boolean);

  return (
    // React's type knows no variables.
    <div
      className="Timeline-row"
      style={{ '--row': row, ...barPlace(dates, schedule) } as CSSProperties}
    >
      <BarPointer bar={bar} title={task.title} nameSide={nameSide(dates, schedule)} />
      {/* oxlint-disable-next-line jsx-a11y/no-noninteractive-element-interactions -- A short cut: the details lead there, too. */}
      <div
        ref={bar}
        className="TimelineBar"
        // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- A fieldset is as wide as its content at least.
        role="group"
        aria-label={task.title}
        title={about.join('\n')}
        data-hue={rowHues[row % rowHues.length]}
        onDoubleClick={(event) => {
          // A double-click on a button inside the bar belongs to that button and must not open the
          // editor as well.
          if (edit && !isOnControl(event)) editor.open(task);
        }}
        onContextMenu={(event) => edit && onMenu(event, task)}
      >
        {showBaseline && <PlannedBar task={task} schedule={schedule} />}
        <span className="TimelineBar-name">
          <span className="TimelineBar-title">{task.title}</span>
        </span>
        <span className="TimelineBar-people">{people}</span>
        <span className="TimelineBar-percent">
          <TaskSign task={task} isDone={progress === 100} today={today} />
          <span>{`${progress}%`}</span>
        </span>
        <IconButton
          size="small"
          icon={Eye}
          label={`${taskPlanText(language).details} ${task.title}`}
          onClick={() => void plan.openTask(task.id)}
        />
        {edit &&
          (['start', 'end'] as const).map((end) => (
            <button
              key={end}
              type="button"
              className="TimelineBar-handle"
              aria-label={ends[end]}
              {...handleOf(end)}
            >
              <MoveHorizontal size={12} aria-hidden />
            </button>
          ))}
      </div>
    </div>
  );
}, isDrawnAlike);
