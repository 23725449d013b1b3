import { newId } from '../../foundation/ids';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { type Readable, Store } from '../../foundation/stores/Store';
import { isIssueOnlyTransition } from '../rules/columnRules';
import { type RequestId, stableRequestId } from '../rules/stableRequestId';
import { taskPermissions } from '../rules/taskRules';
import type { ProjectPlan } from '../state/ProjectPlan';
import { scheduleCopy } from '../texts/planCopy.texts';
import { scheduleErrorMessage } from '../texts/scheduleErrorMessage';
import { taskPlanText } from '../texts/taskPlan.texts';
import { type TaskFields, type TaskForm, taskFields, taskForm } from './taskForm';

export type TaskDraft = {
  /** As it was when the editor opened; null for a new task. */
  task: ScheduleTask | null;
  form: TaskForm;
  isSaving: boolean;
  /** A save was tried without a title. */
  lacksTitle: boolean;
};

/**
 * The form that makes or changes a task. It lives as long as the plan, so what was filled in is still
 * there after the dialog of a move. What goes wrong becomes the error of the plan.
 */
export class TaskEditor {
  readonly #plan: ProjectPlan;
  readonly #draft = new Store<TaskDraft | null>(null);
  /** Kept until the write is answered: saving once more after a lost answer makes no second task. */
  #request: RequestId | null = null;

  constructor(plan: ProjectPlan) {
    this.#plan = plan;
  }

  /** Null while the editor is closed. */
  get draft(): Readable<TaskDraft | null> {
    return this.#draft;
  }

  readonly open = (task: ScheduleTask | null = null): void => {
    const { schedule } = this.#plan;
    if (!schedule || !this.#mayEdit(task)) return;
    this.#plan.error.set('');
    const form = taskForm(schedule, task);
    this.#draft.set({ task, form, isSaving: false, lacksTitle: false });
  };

  readonly edit = (fields: Partial<TaskForm>): void => {
    const draft = this.#draft.getSnapshot();
    if (!draft) return;
    this.#draft.set({
      ...draft,
      form: { ...draft.form, ...fields },
      lacksTitle: draft.lacksTitle && fields.title === undefined,
    });
  };

  readonly close = (): void => {
    // It spoke of a form that is gone.
    this.#plan.error.set('');
    this.#draft.set(null);
  };

  /** Sends the form; a change of column goes on in the dialog of moves. */
  readonly save = async (): Promise<void> => {
    const draft = this.#draft.getSnapshot();
    const { schedule } = this.#plan;
    if (!draft || !schedule || draft.isSaving || !this.#mayEdit(draft.task)) return;
    const { task, form } = draft;
    if (task && task.schedule_id !== schedule.id) return;
    const { language } = this.#plan;

    const fields = taskFields(form, task, this.#plan);
    if (!fields) {
      this.#draft.set({ ...draft, lacksTitle: !form.title.trim() });
      this.#plan.error.set(scheduleCopy(language).invalidDate);
      return;
    }
    if (task && task.status_id !== fields.status_id) return this.#move(task, fields, schedule);

    this.#plan.error.set('');
    this.#draft.set({ ...draft, isSaving: true });
    try {
      await this.#send(task, fields);
      this.#request = null;
      this.#draft.set(null);
    } catch (error) {
      this.#draft.set({ ...draft, isSaving: false });
      this.#plan.error.set(scheduleErrorMessage(error, language));
      // The form stays. Whoever opens the task again finds what a colleague made of it, and whoever
      // gives up sees whether the task was stored after all.
      void this.#plan.loadSchedule(schedule.id, { quiet: true });
    }
  };

  #send(task: ScheduleTask | null, payload: TaskFields) {
    const write = { taskId: task?.id ?? '', revision: task?.revision, payload };
    this.#request = stableRequestId(this.#request, write);
    return task
      ? this.#plan.patchScheduleTask(task, payload, this.#request.id)
      : this.#plan.createTask(payload, this.#request.id);
  }

  #move(task: ScheduleTask, updates: TaskFields, schedule: Schedule) {
    const t = taskPlanText(this.#plan.language);
    if (isIssueOnlyTransition(task, schedule.workflow_columns)) {
      this.#plan.error.set(t.issue_only_transition);
    } else if (this.#plan.columns.getSnapshot().dirty) {
      this.#plan.error.set(t.dirty);
    } else {
      this.#plan.error.set('');
      this.#plan.transitionIntent.set({ task, updates, requestId: newId(), onMoved: this.close });
    }
  }

  #mayEdit(task: ScheduleTask | null) {
    const { isAdmin, userId } = this.#plan;
    return task ? taskPermissions(task, userId, isAdmin).edit : isAdmin;
  }
}
