import { type CSSProperties, memo, useDeferredValue } from 'react';
import type { ScheduleTask } from '../../foundation/records/plan';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { toggleId } from '../../foundation/toggleId';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { HelpTip } from './HelpTip';

type RelatedTasksProps = {
  tasks: readonly ScheduleTask[];
  /** The edited task, which can't be related to itself. */
  ownId: string | undefined;
  value: readonly string[];
  disabled: boolean;
};

const noTasks: readonly ScheduleTask[] = [];

/** There may be hundreds of tasks, and a key pressed in another field must not draw them again. */
export const RelatedTasks = memo(function RelatedTasks({
  tasks,
  ownId,
  value,
  disabled,
}: RelatedTasksProps) {
  const { editor, language } = usePlan();
  const copy = scheduleCopy(language);
  const picked = new Set(value);
  // The dialog doesn't wait for them.
  const shown = useDeferredValue(tasks, noTasks).filter(({ id }) => id !== ownId);
  return (
    <div className="TaskEditor-withHelp">
      <fieldset className="MemberChecklist" disabled={disabled}>
        <legend className="MemberChecklist-legend">{copy.dependency}</legend>
        <div
          className="MemberChecklist-rows RelatedTasks-rows"
          style={{ '--rows': tasks.length - (ownId ? 1 : 0) } as CSSProperties} // React's type knows no variables
        >
          {shown.map(({ id, wbs_code: code, title }) => (
            <Checkbox
              key={id}
              checked={picked.has(id)}
              onChange={() => editor.edit({ dependency_task_ids: toggleId(value, id) })}
              label={<span className="Truncate">{[code, title].filter(Boolean).join(' · ')}</span>}
            />
          ))}
        </div>
      </fieldset>
      <HelpTip id="schedule-task-dependency-help" text={copy.dependencyHelp} />
    </div>
  );
});
