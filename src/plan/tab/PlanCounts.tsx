import { memo } from 'react';
import type { Hue } from '../../foundation/widgets/hue';
import {
  Ban,
  CalendarClock,
  Clock,
  Hourglass,
  type Icon,
  UserX,
} from '../../foundation/widgets/icons';
import type { TaskHealth } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

const counts = [
  { name: 'overdue', hue: 'orange', icon: Clock },
  { name: 'dueWeek', hue: 'amber', icon: CalendarClock },
  { name: 'blocked', hue: 'red', icon: Ban },
  { name: 'unassigned', hue: 'slate', icon: UserX },
  { name: 'missingEstimate', hue: 'slate', icon: Hourglass },
] as const satisfies readonly { name: keyof TaskHealth; hue: Hue; icon: Icon }[];

/** What needs attention in the whole plan. */
export const PlanCounts = memo(function PlanCounts({ health }: { health: TaskHealth }) {
  const texts = taskPlanText(usePlan().language);
  return (
    <ul className="PlanCounts">
      {counts.map(({ name, hue, icon: CountIcon }) => (
        <li key={name} className="PlanCount" data-hue={hue}>
          <CountIcon size={16} aria-hidden />
          {texts[name]}: <b>{health[name]}</b>
        </li>
      ))}
    </ul>
  );
});
