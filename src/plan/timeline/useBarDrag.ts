import { type KeyboardEvent, type PointerEvent, useRef } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { ganttBarGeometry } from './ganttBarGeometry';
import type { PlanSpan } from '../dates/planDates';
import { useLatest } from '../../foundation/widgets/useLatest';
import { useQuickUpdate } from '../board/useQuickUpdate';
import { followPointer } from '../drag/followPointer';
import { usePlan } from '../state/PlanContext';
import { barDates, type BarEnd, dayWidth, draggedDates } from './barDates';

/** As the style sheet takes it, for the bar's row. */
export function barPlace(dates: PlanSpan, schedule: PlanSpan) {
  const { left, width } = ganttBarGeometry(dates, schedule, dayWidth);
  return { '--left': `${left}px`, '--width': `${width}px` };
}

/**
 * Lets both ends of a task's bar be moved. While it is dragged only its row's own style changes, so
 * that hundreds of others need not be drawn; where it is let go it stays until the server answers.
 */
export function useBarDrag(task: ScheduleTask, schedule: Schedule) {
  const { plan } = usePlan();
  const bar = useRef<HTMLDivElement>(null);
  const [moved, update] = useQuickUpdate(task.id);
  const dates = barDates({ ...task, ...moved }, schedule);
  const latest = useLatest(dates);

  function hold(event: PointerEvent<HTMLElement>, end: BarEnd) {
    const { current: element } = bar;
    if (!element || plan.busyTaskId.getSnapshot()) return;
    const handle = event.currentTarget;
    const heldEnd = `${end}_at` as const;
    let target: ReturnType<typeof draggedDates> = null;

    function place(span: PlanSpan) {
      for (const [name, value] of Object.entries(barPlace(span, schedule))) {
        element?.parentElement?.style.setProperty(name, value);
      }
    }

    followPointer(event.nativeEvent, handle, {
      cursor: 'ew-resize',
      scroller: element.closest('.Timeline'),
      onMove: ({ shift }) => {
        element.dataset.dragging = '';
        handle.dataset.held = '';
        // The plan may have been read anew: only this end is as it was when it was taken hold of.
        const held = { ...latest.current, [heldEnd]: dates[heldEnd] };
        target = draggedDates(held, schedule, { end, shift });
        place(target ?? latest.current);
      },
      onEnd: (isDropped) => {
        delete element.dataset.dragging;
        delete handle.dataset.held;
        // React draws where it was let go, unless another change is on its way and this one is refused.
        place(latest.current);
        if (isDropped && target) void update(target);
      },
    });
  }

  function nudge(event: KeyboardEvent, end: BarEnd) {
    const days = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!days || event.altKey || event.ctrlKey || event.metaKey) return;
    event.preventDefault();
    const target = draggedDates(dates, schedule, { end, shift: days * dayWidth });
    if (target) void update(target);
  }

  /** What makes a button the handle of an end. */
  const handleOf = (end: BarEnd) => ({
    'data-end': end,
    'aria-keyshortcuts': 'ArrowLeft ArrowRight',
    onPointerDown: (event: PointerEvent<HTMLElement>) => hold(event, end),
    onKeyDown: (event: KeyboardEvent) => nudge(event, end),
  });

  return { bar, dates, handleOf };
}
