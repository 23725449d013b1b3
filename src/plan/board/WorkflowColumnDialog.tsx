import type { WorkflowColumn, WorkflowColumnKind } from '../../foundation/records/plan';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { Notice } from '../../foundation/widgets/Notice';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import { useDraft } from '../../foundation/stores/useDraft';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { toggleId } from '../../foundation/toggleId';
import { WorkspaceModal } from '../widgets/WorkspaceModal';
import { columnColors, columnCreatesIssue, columnKind } from '../rules/columnRules';
import { useOneAction } from '../rules/useOneAction';
import { usePlan } from '../state/PlanContext';
import { withColumn } from '../state/WorkflowDraft';
import { scheduleErrorMessage } from '../texts/scheduleErrorMessage';
import { taskPlanText } from '../texts/taskPlan.texts';
import { findWorkflowProblem } from './findWorkflowProblem';

type WorkflowColumnDialogProps = {
  column: WorkflowColumn;
  /** All of them, with whatever has been rearranged. */
  columns: readonly WorkflowColumn[];
};

const kinds = ['todo', 'in_progress', 'review', 'done'] as const satisfies WorkflowColumnKind[];

/** With every rule spelled out, also where an older column leaves it to its id. */
const asEdited = (column: WorkflowColumn) => ({
  ...column,
  kind: columnKind(column),
  create_issue: columnCreatesIssue(column),
  issue_only_transition: column.issue_only_transition === true,
  required: column.required === true,
  required_for_status_ids: column.required_for_status_ids ?? [],
});

/** What a column of the board means, and which way tasks may take. Key it by the column's id. */
export function WorkflowColumnDialog({ column, columns }: WorkflowColumnDialogProps) {
  const { plan, language } = usePlan();
  const texts = taskPlanText(language);
  const draftKey = `${plan.projectId}/column/${column.id}`;
  const { fields: edited, change, isWritten } = useDraft(draftKey, asEdited(column));
  const { busy, error, run, setError } = useOneAction((failure) =>
    scheduleErrorMessage(failure, language),
  );
  const title = edited.title.trim();

  function save() {
    if (!title) return;
    const problem = findWorkflowProblem(withColumn(columns, edited));
    if (problem) setError(texts[problem]);
    else void run(() => plan.columns.saveColumn({ ...edited, title }));
  }

  return (
    <WorkspaceModal
      title={texts.column}
      busy={busy}
      isWritten={isWritten}
      onClose={plan.columns.closeColumn}
      onSubmit={save}
      footer={
        <>
          {error && <Notice tone="error">{error}</Notice>}
          <Button disabled={busy} onClick={plan.columns.closeColumn}>
            {texts.cancel}
          </Button>
          <Button type="submit" variant="primary" busy={busy} disabled={!title}>
            {busy ? texts.saving : texts.save}
          </Button>
        </>
      }
    >
      <fieldset className="ColumnForm" disabled={busy} aria-busy={busy}>
        <TextField
          label={texts.title}
          value={edited.title}
          onChange={({ target }) => change({ title: target.value })}
        />
        <div className="ColumnForm-row">
          <SelectField
            label={texts.color}
            value={edited.color ?? ''}
            onChange={({ target }) => change({ color: target.value })}
          >
            {columnColors.map((color) => (
              <option key={color} value={color}>
                {texts[color]}
              </option>
            ))}
          </SelectField>
          <SelectField
            label={texts.kind}
            value={edited.kind}
            onChange={({ target }) => change({ kind: target.value as WorkflowColumnKind })}
          >
            {kinds.map((kind) => (
              <option key={kind} value={kind}>
                {texts[kind]}
              </option>
            ))}
          </SelectField>
        </div>
        <div className="ColumnForm-rules">
          <Checkbox
            label={texts.required}
            checked={edited.required}
            onChange={(required) => change({ required })}
          />
          {edited.required && (
            <fieldset className="ColumnForm-targets">
              <legend>{texts.targets}</legend>
              {columns
                .filter(({ id }) => id !== column.id)
                .map(({ id, title: label }) => (
                  <Checkbox
                    key={id}
                    label={label}
                    checked={edited.required_for_status_ids.includes(id)}
                    onChange={() =>
                      change({
                        required_for_status_ids: toggleId(edited.required_for_status_ids, id),
                      })
                    }
                  />
                ))}
            </fieldset>
          )}
          <Checkbox
            label={texts.createIssue}
            checked={edited.create_issue}
            onChange={(createsIssue) => change({ create_issue: createsIssue })}
          />
          <Checkbox
            label={texts.issueOnlyTransition}
            checked={edited.issue_only_transition}
            onChange={(isIssueOnly) => change({ issue_only_transition: isIssueOnly })}
          />
        </div>
      </fieldset>
    </WorkspaceModal>
  );
}
