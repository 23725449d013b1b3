/*
 * Holds what the plan routes share: the types of their context, the lookups in a plan, and the way
 * to refuse. withPlan needs world and project in the context already and adds the plan, which
 * planOf creates once and keeps in the world. Handlers pass context.var on as a Desk, and lookups
 * give undefined when nothing fits, which callers turn into a refusal.
 */
import type { Context } from 'hono';
import { createMiddleware } from 'hono/factory';
import type { ProjectEnv } from '../project/access.ts';
import type { Person, StoredProject } from '../records.ts';
import { seedPlan } from '../seed/plans/seedPlan.ts';
import type { World } from '../world.ts';
import type { PlanShelf, StoredIssue, StoredSchedule, StoredTask } from './planRecords.ts';

export type PlanEnv = { Variables: ProjectEnv['Variables'] & { plan: PlanShelf } };

export type ScheduleEnv = { Variables: PlanEnv['Variables'] & { schedule: StoredSchedule } };

export type TaskEnv = { Variables: ScheduleEnv['Variables'] & { task: StoredTask } };

export type IssueEnv = { Variables: PlanEnv['Variables'] & { issue: StoredIssue } };

/** Who does something, and where. */
export type Desk = { world: World; project: StoredProject; plan: PlanShelf; me: Person };

/** Seeded when somebody first asks for it. */
export function planOf(world: World, project: StoredProject): PlanShelf {
  // Later calls get the same object, so what handlers write to it is there for the next request.
  const known = world.plans.get(project.id);
  if (known) return known;
  const plan = seedPlan(project);
  world.plans.set(project.id, plan);
  return plan;
}

export const withPlan = createMiddleware<PlanEnv>(async (context, next) => {
  context.set('plan', planOf(context.var.world, context.var.project));
  await next();
});

export const findSchedule = (plan: PlanShelf, wantedId?: string | null) =>
  plan.schedules.find(({ id }) => id === wantedId);

export type TaskPlace = { schedule: StoredSchedule; task: StoredTask };

/**
 * Looks for the task just in the schedule named, so both ids have to fit; a null or missing one
 * gives undefined.
 */
export function findTask(
  plan: PlanShelf,
  scheduleId?: string | null,
  taskId?: string | null,
): TaskPlace | undefined {
  const schedule = findSchedule(plan, scheduleId);
  const task = schedule?.tasks.find(({ id }) => id === taskId);
  return schedule && task && { schedule, task };
}

export const isMember = ({ members }: StoredProject, personId: string) =>
  members.some(({ user_id }) => user_id === personId);

const statuses = {
  forbidden: 403,
  not_found: 404,
  revision_conflict: 409,
  task_referenced: 409,
  baseline_exists: 409,
  proposal_conflict: 409,
  name_conflict: 409,
} as const;

/** Says no with a code; the client finds the words. */
export function refuse(context: Context, code: string) {
  // A code that isn't in the table is a rule about the content and gets 422: invalid_task is sent
  // with the message "invalid task".
  const status = code in statuses ? statuses[code as keyof typeof statuses] : 422;
  return context.json({ detail: { code, message: code.replaceAll('_', ' ') } }, status);
}
