import { newId } from '../../foundation/ids';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { isSameData } from '../../foundation/stores/isSameData';
import { DraftStore } from '../../foundation/stores/DraftStore';
import type { Readable } from '../../foundation/stores/Store';
import { changesLeft } from '../rules/changesLeft';
import { isIssueOnlyTransition } from '../rules/columnRules';
import { mayHaveArrived } from '../../foundation/api/mayHaveArrived';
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
  /** Something was filled in. */
  isChanged: boolean;
  isSaving: boolean;
  /** A save was tried without a title. */
  lacksTitle: boolean;
  /** What was typed last time and gave way to a colleague's change. */
  unsaved: TaskFields | null;
};

/** A save of the open form that nobody answered. */
type LostSave = {
  fields: TaskFields;
  /** The tasks there were before it. */
  knownIds: ReadonlySet<string>;
};

/** By project: a form outlives its page, which an ended session may close. */
const drafts = new DraftStore<TaskDraft>(({ isChanged }) => isChanged);

/**
 * The form that makes or changes a task. What was filled in is still there after the dialog of a move,
 * or another page. What goes wrong becomes the error of the plan.
 */
export class TaskEditor {
  /** Null while the editor is closed. */
  readonly draft: Readable<TaskDraft | null>;
  readonly #plan: ProjectPlan;
  /** Kept until the write is answered: saving once more after a lost answer makes no second task. */
  #request: RequestId | null = null;
  #lost: LostSave | null = null;
  /** By task. */
  readonly #unsaved = new Map<string, TaskFields>();

  constructor(plan: ProjectPlan) {
    this.#plan = plan;
    const { projectId } = plan;
    this.draft = {
      getSnapshot: () => drafts.get(projectId) ?? null,
      subscribe: (listener) => drafts.subscribe(projectId, listener),
    };
    const held = this.draft.getSnapshot();
    if (held) this.#write(held.isChanged ? { ...held, isSaving: false } : null);
  }

  #write(draft: TaskDraft | null) {
    const { projectId } = this.#plan;
    if (draft) drafts.set(projectId, draft);
    else drafts.remove(projectId);
  }

  readonly open = (task: ScheduleTask | null = null): void => {
    const { schedule } = this.#plan;
    if (!schedule || !this.#mayEdit(task)) return;
    this.#plan.error.set('');
    this.#lost = null;
    const form = taskForm(schedule, task);
    const unsaved = (task && this.#unsaved.get(task.id)) ?? null;
    this.#write({ task, form, isChanged: false, isSaving: false, lacksTitle: false, unsaved });
  };

  readonly edit = (fields: Partial<TaskForm>): void => {
    const draft = this.draft.getSnapshot();
    if (!draft) return;
    this.#write({
      ...draft,
      form: { ...draft.form, ...fields },
      isChanged: true,
      lacksTitle: draft.lacksTitle && fields.title === undefined,
    });
  };

  readonly #finish = () => {
    const { task } = this.draft.getSnapshot() ?? {};
    if (task) this.#unsaved.delete(task.id);
    this.close();
  };

  readonly close = (): void => {
    // It spoke of a form that is gone.
    this.#plan.error.set('');
    this.#write(null);
  };

  /** Closes the form; what clashes with a colleague's change is shown when it opens again. */
  readonly cancel = (): void => {
    const { task, form } = this.draft.getSnapshot() ?? {};
    const fields = task && form && taskFields(form, task, this.#plan);
    const latest = this.#plan.schedule?.tasks.find(({ id }) => id === task?.id);
    if (fields && latest && !changesLeft(task, fields, latest)) {
      this.#unsaved.set(task.id, changesLeft(task, fields, task) ?? fields);
    }
    this.close();
  };

  readonly forgetUnsaved = (): void => {
    const draft = this.draft.getSnapshot();
    if (!draft?.task) return;
    this.#unsaved.delete(draft.task.id);
    this.#write({ ...draft, unsaved: null });
  };

  /** Sends the form; a change of column goes on in the dialog of moves. */
  readonly save = async (): Promise<void> => {
    const draft = this.draft.getSnapshot();
    const { schedule } = this.#plan;
    if (!draft || !schedule || draft.isSaving || !this.#mayEdit(draft.task)) return;
    const { task, form } = draft;
    if (task && task.schedule_id !== schedule.id) return;
    const { language } = this.#plan;

    const fields = taskFields(form, task, this.#plan);
    if (!fields) {
      this.#write({ ...draft, lacksTitle: !form.title.trim() });
      this.#plan.error.set(scheduleCopy(language).invalidDate);
      return;
    }
    const lost = this.#lost && !isSameData(this.#lost.fields, fields) ? this.#lost : null;
    if (!lost && task && task.status_id !== fields.status_id) {
      return this.#move(task, fields, schedule);
    }

    this.#plan.error.set('');
    this.#write({ ...draft, isSaving: true });
    try {
      if (lost) {
        // What has been changed since is a change of the task that the lost save has made.
        const stored = await this.#settle(task, lost);
        this.#write({ ...draft, task: stored });
        return await this.save();
      }
      await this.#send(task, fields);
      this.#request = null;
      this.#finish();
    } catch (error) {
      this.#write({ ...draft, isSaving: false });
      this.#plan.error.set(scheduleErrorMessage(error, language));
      // The form stays. Whoever gives up sees whether a new task was stored after all.
      if (!task) void this.#plan.loadSchedule(schedule.id, { quiet: true });
    }
  };

  async #send(task: ScheduleTask | null, fields: TaskFields) {
    const write = { taskId: task?.id ?? '', revision: task?.revision, payload: fields };
    this.#request = stableRequestId(this.#request, write);
    const knownIds = new Set(this.#plan.schedule?.tasks.map(({ id }) => id));
    try {
      return await (task
        ? this.#plan.changeTask(task, fields, this.#request.id)
        : this.#plan.createTask(fields, this.#request.id));
    } catch (error) {
      // Tried again, it still dates from the first time.
      this.#lost = mayHaveArrived(error) ? (this.#lost ?? { fields, knownIds }) : null;
      throw error;
    }
  }

  /** Repeats a lost save, which the server does once, and gives the task as that save has left it. */
  async #settle(task: ScheduleTask | null, { fields, knownIds }: LostSave) {
    try {
      const { tasks } = await this.#send(task, fields);
      const isStored = ({ id, title }: ScheduleTask) =>
        task ? id === task.id : title === fields.title && !knownIds.has(id);
      this.#lost = null;
      return tasks.find(isStored) ?? task;
    } catch (error) {
      if (mayHaveArrived(error)) throw error;
      // Refused: it never arrived.
      return task;
    }
  }

  #move(task: ScheduleTask, updates: TaskFields, schedule: Schedule) {
    const t = taskPlanText(this.#plan.language);
    if (isIssueOnlyTransition(task, schedule.workflow_columns)) {
      this.#plan.error.set(t.issue_only_transition);
    } else if (this.#plan.columns.getSnapshot().dirty) {
      this.#plan.error.set(t.dirty);
    } else {
      this.#plan.error.set('');
      this.#plan.transitionIntent.set({ task, updates, requestId: newId(), onMoved: this.#finish });
    }
  }

  #mayEdit(task: ScheduleTask | null) {
    const { isAdmin, userId } = this.#plan;
    return task ? taskPermissions(task, userId, isAdmin).edit : isAdmin;
  }
}
