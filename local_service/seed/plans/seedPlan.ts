/*
 * Gathers the plans and issues a project starts with, looked up by its id. Schedules are planted
 * before issues, because issues link to tasks of the newest schedule and may change the time of
 * their moves. A project without a seed gets an empty shelf.
 */
import type { PlanShelf, StoredSchedule } from '../../plan/planRecords.ts';
import type { StoredProject } from '../../records.ts';
import { factorySensorsIssues, factorySensorsPlan } from './factorySensors.ts';
import { farmTraceabilityIssues, farmTraceabilityPlan } from './farmTraceability.ts';
import { harbourIssues } from './harbourIssues.ts';
import { harbourFirstPlan, harbourPlan } from './harbourPlan.ts';
import { onlineShopIssues } from './onlineShop.ts';
import { plantIssues } from './plantIssues.ts';
import { plantSchedule } from './plantSchedule.ts';
import type { IssuesSeed, PlanSeed } from './PlanSeed.ts';

/** The first plan is the latest. All other projects have neither plan nor issues yet. */
const seeds: Record<string, { plans: PlanSeed[]; issues: IssuesSeed } | undefined> = {
  'harbour-logistics': { plans: [harbourPlan, harbourFirstPlan], issues: harbourIssues },
  'factory-sensors': { plans: [factorySensorsPlan], issues: factorySensorsIssues },
  'farm-traceability': { plans: [farmTraceabilityPlan], issues: farmTraceabilityIssues },
  'online-shop': { plans: [], issues: onlineShopIssues },
};

export function seedPlan(project: StoredProject): PlanShelf {
  const seed = seeds[project.id];
  // Versions count down as the list goes back in time: of two plans, index 0 becomes version 2 and
  // is active, index 1 becomes version 1.
  const schedules = (seed?.plans ?? []).map((plan, index, { length }): StoredSchedule => ({
    ...plantSchedule(plan, project, length - index),
    is_active: index === 0,
  }));
  // Without plans schedules[0] is undefined, and the issues are planted with no link to a task.
  return {
    schedules,
    ...(seed
      ? plantIssues(seed.issues, project, schedules[0])
      : { issues: [], milestones: [], labels: [] }),
    answers: new Map(),
    holdsNextIssue: false,
  };
}
