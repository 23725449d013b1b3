import type { KeyboardEvent, PointerEvent } from 'react';
import type { WorkflowColumn } from '../../foundation/records/plan';
import { carry } from '../drag/carry';
import { reorderColumns } from '../rules/columnRules';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';
import { workflowColumnTone } from './workflowColumnTone';

type ColumnHandleProps = {
  column: WorkflowColumn;
  /** The saved ones. */
  columns: readonly WorkflowColumn[];
  isLocked: boolean;
};

/** A column's title, by which an admin moves it. The new order is a draft until it is saved. */
export function ColumnHandle({ column, columns, isLocked }: ColumnHandleProps) {
  const { plan, language } = usePlan();

  function moveTo(targetId: string | undefined) {
    const { draft } = plan.columns.getSnapshot();
    if (targetId) plan.columns.arrange(reorderColumns(draft, column.id, targetId));
  }

  function handlePress(event: PointerEvent<HTMLElement>) {
    if (isLocked) return;
    carry(event.nativeEvent, event.currentTarget, {
      scroller: event.currentTarget.closest('.Kanban'),
      targets: '.KanbanColumn',
      onDrop: ({ dataset }) => moveTo(dataset.columnId),
    });
  }

  function handleKey(event: KeyboardEvent<HTMLElement>) {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
    if (!step || !event.altKey) return;
    // The browser would go back a page.
    event.preventDefault();
    if (isLocked) return;
    const { draft } = plan.columns.getSnapshot();
    moveTo(draft[draft.findIndex(({ id }) => id === column.id) + step]?.id);
  }

  return (
    <button
      type="button"
      className="Pill ColumnHandle"
      data-hue={workflowColumnTone(column.id, columns)}
      data-movable={!isLocked || undefined}
      title={taskPlanText(language).reorderColumn}
      aria-keyshortcuts="Alt+ArrowLeft Alt+ArrowRight"
      onPointerDown={handlePress}
      onKeyDown={handleKey}
    >
      <span className="Truncate">{column.title}</span>
    </button>
  );
}
