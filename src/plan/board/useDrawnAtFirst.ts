import { startTransition, useEffect, useState } from 'react';
import type { Schedule } from '../../foundation/records/plan';

const usualPlan = 60;

/**
 * How many rows to draw before anybody scrolls: at once what the first screen shows, and then all of
 * them, unless the plan is huge.
 */
export function useDrawnAtFirst({ tasks }: Schedule, onScreen = 12): number {
  const [isSeen, setSeen] = useState(false);
  useEffect(() => startTransition(() => setSeen(true)), []);
  return isSeen && tasks.length <= usualPlan ? usualPlan : onScreen;
}
