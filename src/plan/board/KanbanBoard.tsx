import './planCard.css';
import './kanban.css';
import { useEffect, useRef } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { isFocusFree } from '../../foundation/widgets/focus/holdPlaces';
import { useStore } from '../../foundation/stores/Store';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { BusyScope } from './BusyScope';
import { KanbanColumn } from './KanbanColumn';

type KanbanBoardProps = {
  schedule: Schedule;
  /** Those that the filters leave, in the plan's order. */
  tasks: readonly ScheduleTask[];
};

/** The workflow's columns side by side, with the tasks as cards. */
export function KanbanBoard({ schedule, tasks }: KanbanBoardProps) {
  const { plan, admin, language } = usePlan();
  const { draft } = useStore(plan.columns);
  const move = useStore(plan.transitionIntent);
  const columns = admin ? draft : schedule.workflow_columns;
  const board = useFocusOnMoved(move?.task.id);

  /** A card that was let go stays there while its move is being confirmed. */
  const columnOf = (task: ScheduleTask) =>
    (task.id === move?.task.id && move.updates.status_id) || task.status_id;

  return (
    // Without a tab stop the keyboard could not scroll it.
    <section
      ref={board}
      className="Kanban"
      aria-label={scheduleCopy(language).kanban}
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
      tabIndex={0}
    >
      <BusyScope>
        {columns.map((column) => (
          <KanbanColumn
            key={column.id}
            column={column}
            schedule={schedule}
            tasks={tasks.filter((task) => columnOf(task) === column.id)}
          />
        ))}
      </BusyScope>
    </section>
  );
}

/** A card is drawn anew in its next column, so the button that was pressed can't take back the focus. */
function useFocusOnMoved(taskId: string | undefined) {
  const board = useRef<HTMLElement>(null);
  useEffect(() => {
    const cards = board.current;
    if (!taskId || !cards) return;
    return () => {
      if (!isFocusFree()) return;
      const card = cards.querySelector(`[data-task-id="${CSS.escape(taskId)}"]`);
      card?.querySelector('button')?.focus({ preventScroll: true });
    };
  }, [taskId]);
  return board;
}
