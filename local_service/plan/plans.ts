import { Hono } from 'hono';
import { answerOnce } from './answerOnce.ts';
import { labels, milestones } from './issues/catalogs.ts';
import { issues } from './issues/issues.ts';
import { type PlanEnv, withPlan } from './planEnv.ts';
import { schedules } from './schedules.ts';

/** What a project plans, and what goes wrong in it. */
export const plans = new Hono<PlanEnv>()
  .use('/schedules/*', withPlan, answerOnce)
  .use('/issues/*', withPlan, answerOnce)
  .use('/issue-milestones/*', withPlan)
  .use('/issue-labels/*', withPlan)
  .route('/schedules', schedules)
  .route('/issues', issues)
  .route('/issue-milestones', milestones)
  .route('/issue-labels', labels);
