import { Button } from '../../foundation/widgets/Button';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';
import { scheduleTabTexts } from './scheduleTab.texts';

/** In each view, when the filters leave nothing of a plan that has tasks. */
export function NoMatchingTasks() {
  const { plan, language } = usePlan();
  return (
    <div className="NoMatchingTasks">
      <p>{scheduleTabTexts[language].noMatchingTasks}</p>
      <Button size="small" onClick={() => plan.filters.set({})}>
        {taskPlanText(language).clear}
      </Button>
    </div>
  );
}
