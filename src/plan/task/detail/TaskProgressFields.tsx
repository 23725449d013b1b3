import { useState } from 'react';
import type { ScheduleTask, WorkflowColumn } from '../../../foundation/records/plan';
import { Button } from '../../../foundation/widgets/Button';
import { Field } from '../../../foundation/widgets/fields/Field';
import { columnKind } from '../../rules/columnRules';
import { taskProgress } from '../../rules/taskRules';
import { usePlan } from '../../state/PlanContext';
import { taskPlanText } from '../../texts/taskPlan.texts';
import { useWrittenTexts } from './writtenTexts';

type TaskProgressFieldsProps = {
  task: ScheduleTask;
  columns: readonly WorkflowColumn[];
  busy: boolean;
  /** Tells whether it was saved. */
  onChange: (updates: Partial<ScheduleTask>) => Promise<boolean>;
};

/** How far the task is, and what holds it up. What the user hasn't touched follows the plan. */
export function TaskProgressFields({ task, columns, busy, onChange }: TaskProgressFieldsProps) {
  const { language } = usePlan();
  const t = taskPlanText(language);
  const isDone = columnKind(columns.find(({ id }) => id === task.status_id)) === 'done';

  const [typedProgress, setTypedProgress] = useState<string | null>(null);
  const shownProgress = isDone ? '100' : (typedProgress ?? String(taskProgress(task, columns)));
  const progress = Number(shownProgress);

  const { blockedReason, read, write } = useWrittenTexts(task.id);
  const savedReason = task.blocked_reason ?? '';
  const reason = blockedReason ?? savedReason;

  async function saveProgress() {
    const isSaved = await onChange({ progress });
    // What has been typed since stays to be saved.
    if (isSaved) setTypedProgress((typed) => (typed === typedProgress ? null : typed));
  }

  function writeReason(typed: string) {
    // Back at what is saved, it follows the plan again.
    write({ blockedReason: typed === savedReason ? null : typed });
  }

  async function saveReason() {
    const isSaved = await onChange({ blocked_reason: reason.trim() || null });
    if (isSaved && read().blockedReason === blockedReason) write({ blockedReason: null });
  }

  return (
    <div className="TaskDetail-columns">
      <Field label={t.progress}>
        {(control) => (
          <span className="TaskDetail-save">
            <input
              {...control}
              className="TextInput"
              type="number"
              inputMode="numeric"
              min={0}
              max={isDone ? 100 : 99}
              value={shownProgress}
              disabled={isDone}
              onChange={({ target }) => setTypedProgress(target.value)}
            />
            <Button
              aria-label={`${t.save}: ${t.progress}`}
              disabled={busy || isDone || progress < 0 || progress > 99}
              onClick={() => void saveProgress()}
            >
              {t.save}
            </Button>
          </span>
        )}
      </Field>
      <Field label={t.blockedReason}>
        {(control) => (
          <span className="TaskDetail-save">
            <textarea
              {...control}
              className="TextInput"
              rows={2}
              value={reason}
              onChange={({ target }) => writeReason(target.value)}
            />
            <Button
              aria-label={`${t.save}: ${t.blockedReason}`}
              disabled={busy}
              onClick={() => void saveReason()}
            >
              {t.save}
            </Button>
          </span>
        )}
      </Field>
    </div>
  );
}
