import { Store } from '../../foundation/stores/Store';
import type { ProjectPlan } from '../state/ProjectPlan';

export class PlanGeneration {
  readonly draft = new Store<object | null>(null);
  readonly generating = new Store(false);
  readonly plan: ProjectPlan;
  constructor(plan: ProjectPlan) {
    this.plan = plan;
  }
  readonly open = (): void => undefined;
}
