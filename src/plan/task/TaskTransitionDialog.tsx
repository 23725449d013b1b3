import './planTask.css';
import { useId, useRef, useState } from 'react';
import { newId } from '../../foundation/ids';
import type { WorkflowColumn } from '../../foundation/records/plan';
import { Button } from '../../foundation/widgets/Button';
import { Notice } from '../../foundation/widgets/Notice';
import { useDraft } from '../../foundation/stores/useDraft';
import { Field } from '../../foundation/widgets/fields/Field';
import { SelectField } from '../../foundation/widgets/fields/SelectField';
import { ColumnOptions } from '../widgets/ColumnOptions';
import { WorkspaceModal } from '../widgets/WorkspaceModal';
import { CatalogFailure } from '../issues/catalogs/CatalogFailure';
import { IssueFields, type IssueFieldValues } from '../issues/fields/IssueFields';
import { columnCreatesIssue, issueTitleWithTask } from '../rules/columnRules';
import { type RequestId, stableRequestId } from '../rules/stableRequestId';
import { useOneAction } from '../rules/useOneAction';
import { usePlan } from '../state/PlanContext';
import type { TransitionIntent } from '../state/ProjectPlan';
import { scheduleErrorMessage } from '../texts/scheduleErrorMessage';
import { taskPlanText } from '../texts/taskPlan.texts';
import { findMoveProblem, isReopening } from './taskMove';

type TaskTransitionDialogProps = { intent: TransitionIntent; columns: readonly WorkflowColumn[] };

type OwnIssue = Omit<IssueFieldValues, 'title'> & {
  /** Null while it is the suggested one. */
  title: string | null;
};

const emptyIssue: OwnIssue = {
  title: null,
  body: '',
  assignee_user_ids: [],
  milestone_id: null,
  label_ids: [],
  issue_type: 'question',
};

/** Confirms the move of a task, with the issue that it makes. Key it by the intent's `requestId`. */
export function TaskTransitionDialog({ intent, columns }: TaskTransitionDialogProps) {
  const { plan, language } = usePlan();
  const t = taskPlanText(language);
  const { task, updates } = intent;
  const taskTitle = updates.title ?? task.title;

  const [destinationId, setDestinationId] = useState(updates.status_id ?? task.status_id);
  const destination = columns.find(({ id }) => id === destinationId);
  const createsIssue = destination !== undefined && columnCreatesIssue(destination);
  /** Stays true when another column is chosen then: what was written would still be lost. */
  const [hasShownIssue, setHasShownIssue] = useState(createsIssue);
  if (createsIssue && !hasShownIssue) setHasShownIssue(true);
  const ownIssue = useDraft(`${plan.projectId}/${task.id}/move`, emptyIssue, hasShownIssue);
  const [reopenProgress, setReopenProgress] = useState(String(task.previous_progress ?? 0));
  const [isCataloguing, setCataloguing] = useState(false);
  const titleField = useRef<HTMLInputElement>(null);
  const errorId = useId();
  const request = useRef<RequestId | null>(null);

  const action = useOneAction((failure) => scheduleErrorMessage(failure, language));
  const busy = action.busy || isCataloguing;

  const close = () => plan.transitionIntent.set(null);

  const suggestedTitle = destination ? issueTitleWithTask({ title: taskTitle }, destination) : '';
  const issue = { ...ownIssue.fields, title: ownIssue.fields.title ?? suggestedTitle };
  const move = { task, columns, destinationId, issue, reopenProgress };
  const reopens = isReopening(move);
  const isProgressWrong = action.error === t.reopen_progress;
  const titleProblems = [t.issue_title_required, t.invalidIssue];

  async function confirm() {
    const problem = findMoveProblem(move);
    if (problem) {
      action.setError(t[problem]);
      if (problem === 'issue_title_required') titleField.current?.focus();
      return;
    }
    const payload = {
      ...updates,
      ...(reopens && { progress: Number(reopenProgress) }),
      status_id: destinationId,
      ...(createsIssue && { issue: { ...issue, title: issue.title.trim() } }),
    };
    await action.run(() => {
      const makeId = () => (request.current ? newId() : intent.requestId);
      request.current = stableRequestId(request.current, payload, makeId);
      return plan.confirmMove(payload, request.current.id);
    });
  }

  return (
    <WorkspaceModal
      title={`${t.transition} · ${taskTitle}`}
      busy={busy}
      isWritten={ownIssue.isWritten}
      onClose={close}
      onSubmit={() => void confirm()}
      footer={
        <>
          {action.error && (
            <Notice tone="error">
              <span id={errorId}>{action.error}</span>
            </Notice>
          )}
          <Button disabled={busy} onClick={close}>
            {t.cancel}
          </Button>
          <Button type="submit" variant="primary" busy={action.busy} disabled={busy}>
            {action.busy ? t.loading : t.confirm}
          </Button>
        </>
      }
    >
      <SelectField
        label={t.status}
        value={destination ? destinationId : ''}
        disabled={busy}
        onChange={({ target }) => setDestinationId(target.value)}
      >
        {/* A colleague may have removed the column meanwhile. */}
        {!destination && <option value="">—</option>}
        <ColumnOptions columns={columns.filter(({ id }) => id !== task.status_id)} />
      </SelectField>
      {createsIssue && (
        <>
          <IssueFields
            values={issue}
            onChange={ownIssue.change}
            disabled={action.busy}
            assignees="required"
            titleRef={titleField}
            titleErrorId={titleProblems.includes(action.error) ? errorId : undefined}
            onBusy={setCataloguing}
          />
          <CatalogFailure />
        </>
      )}
      {reopens && (
        <Field className="TaskTransition-progress" label={t.reopen}>
          {(control) => (
            <input
              {...control}
              className="TextInput"
              type="number"
              inputMode="numeric"
              min={0}
              max={99}
              aria-invalid={isProgressWrong || undefined}
              aria-describedby={isProgressWrong ? errorId : undefined}
              value={reopenProgress}
              disabled={busy}
              onChange={({ target }) => setReopenProgress(target.value)}
            />
          )}
        </Field>
      )}
    </WorkspaceModal>
  );
}
