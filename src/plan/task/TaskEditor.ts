import type { ScheduleTask } from '../../foundation/records/plan';
import { Store } from '../../foundation/stores/Store';
import type { ProjectPlan } from '../state/ProjectPlan';

export class TaskEditor {
  readonly draft = new Store<object | null>(null);
  readonly plan: ProjectPlan;
  constructor(plan: ProjectPlan) {
    this.plan = plan;
  }
  readonly open = (_task?: ScheduleTask): void => undefined;
  readonly close = (): void => undefined;
}
