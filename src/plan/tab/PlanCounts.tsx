import type { Schedule } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/Checkbox';
import type { Hue } from '../../foundation/widgets/hue';
import {
  Ban,
  CalendarClock,
  Clock,
  Hourglass,
  type Icon,
  LockKeyhole,
  RefreshCw,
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

type PlanCountsProps = { schedule: Schedule; health: TaskHealth };

/** What needs attention in the whole plan, and what can be done about all of it. */
export function PlanCounts({ schedule, health }: PlanCountsProps) {
  const { plan, admin, language } = usePlan();
  const texts = taskPlanText(language);
  const showsBaseline = useStore(plan.showBaseline);
  const isTimeline = useStore(plan.view) === 'timeline';
  return (
    <div className="PlanStrip">
      <span className="PlanStrip-count">
        {texts.total} <b>{health.total}</b>
      </span>
      {counts.map(({ name, hue, icon: CountIcon }) => (
        <span key={name} className="PlanStrip-count" data-hue={hue}>
          <CountIcon size={16} aria-hidden />
          {texts[name]}: <b>{health[name]}</b>
        </span>
      ))}
      <div className="PlanStrip-actions">
        {admin && !schedule.baseline_at && (
          <Button variant="ghost" icon={LockKeyhole} onClick={plan.lockBaseline}>
            {texts.baseline}
          </Button>
        )}
        <Button variant="ghost" icon={RefreshCw} onClick={() => plan.proposalsOpen.set(true)}>
          {texts.proposals}
        </Button>
        {isTimeline && (
          <Checkbox
            label={texts.showBaseline}
            checked={showsBaseline}
            onChange={plan.showBaseline.set}
          />
        )}
      </div>
    </div>
  );
}
