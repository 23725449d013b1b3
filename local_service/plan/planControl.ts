/*
 * Lets a test change a project's plan from outside the routes that the client uses. The middleware
 * looks up the project and fills the context with project, plan and an acting person, which
 * together with the world make the Desk that changeTask and changeIssue expect. The routes then
 * find a record by its title and write the given fields, or set a flag, or multiply the tasks.
 * They ask for neither a revision nor rights.
 */
import { randomUUID } from 'node:crypto';
import { createMiddleware } from 'hono/factory';
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { isEditor } from '../project/access.ts';
import { sampleEmail } from '../seed/people.ts';
import { changeTask, touchSchedule } from './changeTask.ts';
import { changeIssue } from './issues/changeIssue.ts';
import { type Desk, planOf } from './planEnv.ts';
import type { StoredIssue } from './planRecords.ts';
import type { TaskFields } from './taskFields.ts';

/** New values of a record's own fields. */
const fields = z.record(z.string(), z.unknown());

const byTitle = z.strictObject({ title: z.string(), fields });

type ControlEnv = { Variables: ServiceEnv['Variables'] & Desk };

/** What colleagues do with plan and issues of a project while the user under test looks on. */
export const planControl = new Hono<ControlEnv>()
  .use(
    '/:projectId/*',
    createMiddleware<ControlEnv>(async (context, next) => {
      const { world } = context.var;
      const project = world.projects.find(({ id }) => id === context.req.param('projectId'));
      if (!project) return context.json({ detail: 'project_not_found' }, 404);
      // Takes an editor other than the sample user, so that a change appears as somebody else's
      // work.
      const colleague = world.people.find(
        (person) => person.email !== sampleEmail && isEditor(project, person),
      );
      context.set('project', project);
      context.set('plan', planOf(world, project));
      context.set('me', colleague ?? world.people[0]!); // there is always somebody
      return next();
    }),
  )

  .post('/:projectId/task', jsonBody(byTitle), (context) => {
    const { title, fields: changed } = context.req.valid('json');
    // Versions are kept with the latest first, so a title that occurs in several of them means the
    // task of the newest.
    for (const schedule of context.var.plan.schedules) {
      const task = schedule.tasks.find((candidate) => candidate.title === title);
      if (!task) continue;
      changeTask(context.var, { schedule, task }, changed as TaskFields);
      return context.json({ id: task.id });
    }
    return context.json({ detail: 'task_not_found' }, 404);
  })

  .post('/:projectId/issue', jsonBody(byTitle), (context) => {
    const { title, fields: changed } = context.req.valid('json');
    const issue = context.var.plan.issues.find((candidate) => candidate.title === title);
    if (!issue) return context.json({ detail: 'issue_not_found' }, 404);
    changeIssue(context.var, issue, changed as Partial<StoredIssue>);
    return context.json({ id: issue.id });
  })

  /** In the version that is in use. */
  .post('/:projectId/column', jsonBody(byTitle), (context) => {
    const { title, fields: changed } = context.req.valid('json');
    const schedule = context.var.plan.schedules.find(({ is_active: isActive }) => isActive);
    const columns = schedule?.workflow_columns ?? [];
    const column = columns.find((candidate) => candidate.title === title);
    if (!schedule || !column) return context.json({ detail: 'column_not_found' }, 404);
    // Puts a changed copy in the place of the column that was found and keeps the order and the
    // other columns as they are.
    schedule.workflow_columns = columns.map((other) =>
      other === column ? { ...column, ...changed } : other,
    );
    // The columns were written directly and not through changeTask, so the schedule has to be
    // touched here.
    touchSchedule(schedule);
    return context.json({ id: column.id });
  })

  .post('/:projectId/hold-next-issue', (context) => {
    context.var.plan.holdsNextIssue = true;
    return context.json({});
  })

  .post(
    '/:projectId/grow',
    jsonBody(z.strictObject({ tasks: z.int().positive().max(2000) })),
    (context) => {
      const schedule = context.var.plan.schedules[0];
      if (!schedule) return context.json({ detail: 'plan_not_found' }, 404);
      // A copy of the list as it was. The loop pushes to schedule.tasks, and the length used for
      // round and remainder must not grow with it.
      const own = [...schedule.tasks];
      // The number asked for is the total afterwards, not how many to add: 100 on a plan of 40
      // adds 60, and 30 adds none.
      for (let index = own.length; index < context.req.valid('json').tasks; index += 1) {
        const round = Math.floor(index / own.length);
        const model = own[index % own.length]!; // the remainder is always within the list
        // With 40 tasks of its own, index 85 gives round 2 and the model at 5. If that one is
        // "Test" with code "1.2", the copy is called "Test 3" and gets the code "21.5". The clone
        // keeps lists from being shared with the model, and parent_id is cleared so that copies
        // don't hang under the model's parent.
        schedule.tasks.push({
          ...structuredClone(model),
          id: randomUUID(),
          parent_id: null,
          title: `${model.title} ${round + 1}`,
          wbs_code: `${round * 10 + Number.parseInt(model.wbs_code ?? '1', 10)}.${index % 10}`,
          sort_order: index,
        });
      }
      touchSchedule(schedule);
      return context.json({ tasks: schedule.tasks.length });
    },
  );
