import './planTask.css';
import { useRef } from 'react';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { Notice } from '../../foundation/widgets/Notice';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import { TextAreaField } from '../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { dateInputPattern, formatProjectDate } from '../dates/typedDates';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { issueText } from '../issues/texts/issueText';
import { columnKind, isIssueOnlyTransition } from '../rules/columnRules';
import { taskPriorities } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { formatTaskChangeValue, taskChangeFieldLabel } from '../texts/taskChanges';
import { taskPlanText } from '../texts/taskPlan.texts';
import { ColumnOptions } from '../widgets/ColumnOptions';
import { UnsavedChanges } from '../widgets/UnsavedChanges';
import { RelatedTasks } from './RelatedTasks';
import { isFilledIn } from './TaskEditor';
import type { TaskForm } from './taskForm';
import { TaskPeopleFields } from './TaskPeopleFields';

/** Makes a task or changes one; what is filled in belongs to the `TaskEditor`. */
export function TaskEditorDialog() {
  const { plan, editor, members, language, locale } = usePlan();
  const draft = useStore(editor.draft);
  const { schedule } = useStore(plan.versions);
  const titleField = useRef<HTMLInputElement>(null);
  if (!draft || !schedule) return null;

  const { record: task, form, isSaving, error, unsaved } = draft;
  const copy = scheduleCopy(language);
  const t = taskPlanText(language);
  const columns = schedule.workflow_columns;
  const lacksTitle = !form.title.trim();
  const leavesByIssue = task !== null && isIssueOnlyTransition(task, columns);

  const field = <Name extends keyof TaskForm>(name: Name) => ({
    value: form[name],
    disabled: isSaving,
    onChange: ({ target }: { target: { value: string } }) => editor.edit({ [name]: target.value }),
  });
  const dateField = (name: 'start_at' | 'end_at') => ({
    ...field(name),
    type: 'date',
    lang: locale,
    hint: formatProjectDate(form[name], language) || dateInputPattern(language),
  });

  function save() {
    void editor.save();
    if (lacksTitle) titleField.current?.focus();
  }

  return (
    <DraftCard
      className="TaskEditor"
      full="768"
      title={task ? copy.editTask : copy.addTask}
      closeLabel={workspaceTexts[language].close}
      closeOn={{ backdrop: true }}
      busy={isSaving}
      isWritten={isFilledIn(draft)}
      onClose={editor.close}
      onSubmit={save}
      footer={
        <>
          {error && <Notice tone="error">{error}</Notice>}
          <Button disabled={isSaving} onClick={editor.cancel}>
            {copy.cancel}
          </Button>
          <Button type="submit" variant="primary" busy={isSaving}>
            {copy.saveTask}
          </Button>
        </>
      }
    >
      {unsaved && (
        <UnsavedChanges
          changes={Object.entries(unsaved).map(([name, value]) => [
            taskChangeFieldLabel(name, language),
            formatTaskChangeValue(name, value, { language, schedule, members }),
          ])}
          onDismiss={editor.forgetUnsaved}
        />
      )}
      <div className="TaskEditor-row" data-columns="code">
        <TextField {...field('wbs_code')} label="WBS" />
        <TextField
          {...field('title')}
          ref={titleField}
          label={copy.taskTitle}
          error={error && lacksTitle ? issueText(language).titleRequired : null}
          // A new task was asked for, and this is what it needs.
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus={!task}
        />
      </div>
      <TextAreaField {...field('description')} label={copy.taskDescription} rows={3} />
      <div className="TaskEditor-row" data-columns="dates">
        <TextField {...dateField('start_at')} label={copy.startDate} />
        <TextField {...dateField('end_at')} label={copy.endDate} />
        <TextField
          {...field('estimated_hours')}
          label={copy.estimateHours}
          type="number"
          inputMode="decimal"
          min={0}
          step="any"
        />
      </div>
      <div className="TaskEditor-row">
        <SelectField
          {...field('status_id')}
          label={copy.status}
          disabled={isSaving || leavesByIssue}
          title={leavesByIssue ? t.issue_only_transition : undefined}
        >
          <ColumnOptions
            columns={columns.filter((column) => task || columnKind(column) === 'todo')}
          />
        </SelectField>
        <TextField
          {...field('required_skill_tags')}
          label={copy.requiredSkills}
          placeholder="backend, frontend, tester"
        />
      </div>
      <TaskPeopleFields form={form} disabled={isSaving} />
      <div className="TaskEditor-row" data-columns="tasks">
        <SelectField {...field('priority')} label={t.priority}>
          {taskPriorities.map((priority) => (
            <option key={priority} value={priority}>
              {t[priority]}
            </option>
          ))}
        </SelectField>
        <RelatedTasks
          tasks={schedule.tasks}
          ownId={task?.id}
          value={form.dependency_task_ids}
          disabled={isSaving}
        />
      </div>
    </DraftCard>
  );
}
