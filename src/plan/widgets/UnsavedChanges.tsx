import './planWidgets.css';
import { Notice } from '../../foundation/widgets/Notice';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

type UnsavedChangesProps = {
  /** Labels and values. */
  changes: readonly (readonly [string, string])[];
  onDismiss: () => void;
};

/** What gave way to a colleague's change of the same fields, to be copied from. */
export function UnsavedChanges({ changes, onDismiss }: UnsavedChangesProps) {
  const t = taskPlanText(usePlan().language);
  if (changes.length === 0) return null;
  return (
    <Notice tone="info" className="UnsavedChanges" dismiss={{ label: t.close, onClick: onDismiss }}>
      <p>{t.unsaved}</p>
      {changes.map(([label, value]) => (
        <p key={label}>
          <b>{label}:</b> {value}
        </p>
      ))}
    </Notice>
  );
}
