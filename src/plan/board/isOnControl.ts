import type { MouseEvent } from 'react';

/** Whether a press on a task meant something in it, and not the task itself. */
export const isOnControl = ({ target }: MouseEvent): boolean =>
  target instanceof Element && target.closest('button, select, input, a, [role=dialog]') !== null;
