import type { Schedule } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { LockKeyhole, RefreshCw } from '../../foundation/widgets/icons';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

/** What can be done about the whole plan. */
export function PlanActions({ schedule }: { schedule: Schedule }) {
  const { plan, admin, language } = usePlan();
  const texts = taskPlanText(language);
  const showsBaseline = useStore(plan.showBaseline);
  const isTimeline = useStore(plan.view) === 'timeline';
  return (
    <div className="PlanActions">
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
  );
}
