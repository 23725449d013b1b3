import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Notice } from '../../foundation/widgets/Notice';
import { useOverlayCount } from '../../project_workspace/kit/useOverlayCount';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { PlanError } from './PlanError';

/** Floats over the lower edge of the views: in sight wherever one scrolls, and nothing jumps for it. */
export function PlanNotices() {
  // An open dialog shows the error itself.
  const isCovered = useOverlayCount() > 0;
  return (
    <div className="PlanNotices">
      <UnsavedColumns />
      {!isCovered && <PlanError />}
    </div>
  );
}

function UnsavedColumns() {
  const { plan, language } = usePlan();
  const { dirty, saving } = useStore(plan.columns);
  const texts = taskPlanText(language);
  if (!dirty) return null;
  return (
    <Notice tone="warning" className="UnsavedColumns">
      {texts.dirty}
      <span className="UnsavedColumns-actions">
        <Button size="small" disabled={saving} onClick={plan.discardColumns}>
          {texts.discard}
        </Button>
        <Button
          size="small"
          busy={saving}
          // The plan has said by now why it failed.
          onClick={() => void plan.saveWorkflowColumns().catch(() => undefined)}
        >
          {scheduleCopy(language).saveWorkflow}
        </Button>
      </span>
    </Notice>
  );
}
