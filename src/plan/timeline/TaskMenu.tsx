import { useEffect, useId } from 'react';
import { createPortal } from 'react-dom';
import type { ScheduleTask } from '../../foundation/records/plan';
import { Pencil, Trash2 } from '../../foundation/widgets/icons';
import { MenuList } from '../../foundation/widgets/pickers/MenuList';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';

export type TaskMenuPlace = {
  task: ScheduleTask;
  at: { x: number; y: number };
  opener: HTMLElement;
};

/** So far from the window's right and lower edge the menu still fits. */
const room = { x: 190, y: 120 };

export const menuCorner = (x: number, y: number) => ({
  x: Math.min(x, window.innerWidth - room.x),
  y: Math.min(y, window.innerHeight - room.y),
});

type TaskMenuProps = TaskMenuPlace & { onClose: () => void };

/** What a right-click on a bar offers. */
export function TaskMenu({ task, at, opener, onClose }: TaskMenuProps) {
  const { plan, editor, admin, language } = usePlan();
  const { editTask, deleteTask } = scheduleCopy(language);

  useEffect(() => {
    // Not by any scroll: the timeline may still be moving to today. Fingers and scrollbars press outside first.
    const listening = new AbortController();
    const { signal } = listening;
    const closeByScroll = () =>
      window.addEventListener('scroll', onClose, { capture: true, signal });
    window.addEventListener('wheel', closeByScroll, { capture: true, passive: true, signal });
    return () => listening.abort();
  }, [onClose]);

  return createPortal(
    <div className="TaskMenu">
      <MenuList
        id={useId()}
        label={task.title}
        items={[
          { label: editTask, icon: Pencil, onSelect: () => editor.open(task) },
          {
            label: deleteTask,
            icon: Trash2,
            danger: true,
            disabled: !admin,
            onSelect: () => plan.deleteScheduleTask(task.id),
          },
        ]}
        opener={opener}
        at={at}
        onClose={onClose}
      />
    </div>,
    document.body,
  );
}
