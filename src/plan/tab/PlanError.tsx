import type { Ref } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { Notice } from '../../foundation/widgets/Notice';
import { usePlan } from '../state/PlanContext';
import { scheduleErrorMessage } from '../texts/scheduleErrorMessage';
import { taskPlanText } from '../texts/taskPlan.texts';

/** Why the latest change was refused. Shown also in what lies over the page and changes tasks. */
export function PlanError({ ref }: { ref?: Ref<HTMLDivElement> }) {
  const { plan, language } = usePlan();
  const error = useStore(plan.error);
  if (error === null) return null;
  return (
    <Notice
      ref={ref}
      tone="error"
      className="PlanError"
      dismiss={{ label: taskPlanText(language).close, onClick: () => plan.error.set(null) }}
    >
      {scheduleErrorMessage(error, language)}
    </Notice>
  );
}
