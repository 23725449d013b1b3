import { apiClient } from '../../../foundation/api/apiClient';
import { schedulesPath } from '../../../foundation/api/paths';
import { slowLimits } from '../../../foundation/api/timeLimits';
import type { Schedule } from '../../../foundation/records/plan';
import { derive, Store } from '../../../foundation/stores/Store';

/** A task of one of the project's plans, as an issue can belong to it. */
export type IssueTaskOption = { id: string; title: string; schedule_id: string };

export type KnownPlans = { schedules: readonly Schedule[]; schedule: Schedule | null };

const optionsOf = ({ id: scheduleId, tasks }: Schedule): readonly IssueTaskOption[] =>
  tasks.map(({ id, title }) => ({ id, title, schedule_id: scheduleId }));

/** The tasks of all plan versions. Those of the shown version are at hand; others are read when needed. */
export class TaskOptions {
  readonly #path: string;
  readonly #plans = new Store<readonly Schedule[]>([]);
  readonly #byPlan = new Store<ReadonlyMap<string, readonly IssueTaskOption[]>>(new Map());
  readonly #reading = new Set<string>();

  readonly hasFailed = new Store(false);

  readonly options = derive([this.#plans, this.#byPlan], (plans, byPlan) =>
    plans.flatMap(({ id }) => byPlan.get(id) ?? []),
  );

  constructor(projectId: string) {
    this.#path = schedulesPath(projectId);
  }

  readonly follow = ({ schedules, schedule }: KnownPlans): void => {
    this.#plans.set(schedules);
    if (schedule) this.#keep(schedule);
  };

  /** Reads what is missing: of one plan, or of all. */
  readonly loadIssueTaskOptions = async (scheduleId = ''): Promise<void> => {
    const missing = this.#plans
      .getSnapshot()
      .filter(({ id }) => !scheduleId || id === scheduleId)
      .filter(({ id }) => !this.#byPlan.getSnapshot().has(id) && !this.#reading.has(id));
    const results = await Promise.allSettled(missing.map(({ id }) => this.#read(id)));
    this.hasFailed.set(results.some(({ status }) => status === 'rejected'));
  };

  async #read(scheduleId: string) {
    this.#reading.add(scheduleId);
    try {
      const { data } = await apiClient.get<Schedule>(
        `${this.#path}/${encodeURIComponent(scheduleId)}`,
        slowLimits,
      );
      // What the plan's own views have shown meanwhile is at least as new.
      if (!this.#byPlan.getSnapshot().has(scheduleId)) this.#keep(data);
    } finally {
      this.#reading.delete(scheduleId);
    }
  }

  #keep(schedule: Schedule) {
    this.#byPlan.set(new Map(this.#byPlan.getSnapshot()).set(schedule.id, optionsOf(schedule)));
  }
}
