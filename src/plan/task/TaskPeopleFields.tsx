import { MemberChecklist } from '../widgets/MemberChecklist';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { HelpTip } from './HelpTip';
import type { TaskForm } from './taskForm';

type PeopleField = 'assignee_user_ids' | 'manager_user_ids' | 'supporter_user_ids';

/** Who does the task, who answers for it, and who helps. */
export function TaskPeopleFields({ form, disabled }: { form: TaskForm; disabled: boolean }) {
  const { editor, admin, language } = usePlan();
  const copy = scheduleCopy(language);
  const t = taskPlanText(language);
  const field = (name: PeopleField) => ({
    disabled,
    value: form[name],
    onChange: (ids: string[]) => editor.edit({ [name]: ids }),
  });
  return (
    <div className="TaskEditor-row" data-columns="people">
      <div className="TaskEditor-withHelp">
        <MemberChecklist {...field('assignee_user_ids')} label={copy.assignee} />
        <HelpTip id="schedule-task-assignee-help" text={copy.assigneeHelp} />
      </div>
      <MemberChecklist
        {...field('manager_user_ids')}
        label={t.managers}
        disabled={disabled || !admin}
      />
      <MemberChecklist {...field('supporter_user_ids')} label={t.supporters} />
    </div>
  );
}
