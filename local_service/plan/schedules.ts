/*
 * Lists a project's schedules, generates new ones, and reads or changes a single one. Requests for
 * a single schedule first pass a middleware that looks it up by id and puts it in the context,
 * where the task and proposal routes mounted below find it too. The writing handlers here demand
 * an editor; the two that change an existing schedule also compare the client's expected revision,
 * then alter the stored object in place and answer with its record.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, noQuery, trimmedText } from '../contract.ts';
import { isEditor } from '../project/access.ts';
import { report } from '../project/activity.ts';
import { serverTime } from '../serverTime.ts';
import { touchSchedule } from './changeTask.ts';
import { findSchedule, type PlanEnv, refuse, type ScheduleEnv } from './planEnv.ts';
import { proposals } from './proposals.ts';
import { scheduleEntry, scheduleRecord } from './scheduleRecord.ts';
import { sources } from './sources.ts';
import { dayEnd, dayStart } from './taskFields.ts';
import { tasks } from './tasks.ts';
import { workflowColumn, workflowRefusal } from './workflow.ts';
import { writePlan } from './writePlan.ts';

const writingTakesMs = 6000;

const order = z
  .strictObject({
    ...sources,
    title: trimmedText.optional(),
    start_at: dayStart,
    end_at: dayEnd,
  })
  .refine(({ start_at: start, end_at: end }) => start <= end, 'Expected an end after the start')
  .refine(
    ({ document_ids: documents, recording_ids: meetings }) =>
      documents.length + meetings.length > 0,
    'Expected a source',
  );

const revision = { expected_revision: z.int() };

const oneSchedule = new Hono<ScheduleEnv>()
  .use(async (context, next) => {
    const schedule = findSchedule(context.var.plan, context.req.param('scheduleId'));
    if (!schedule) return refuse(context, 'not_found');
    context.set('schedule', schedule);
    return next();
  })
  .get('/', noQuery, (context) => context.json(scheduleRecord(context.var.schedule)))

  .patch(
    '/workflow',
    jsonBody(z.strictObject({ ...revision, columns: z.array(workflowColumn) })),
    (context) => {
      const { project, schedule, me } = context.var;
      const { columns, expected_revision: expected } = context.req.valid('json');
      if (!isEditor(project, me)) return refuse(context, 'forbidden');
      if (expected !== schedule.revision) return refuse(context, 'revision_conflict');
      // Must run before the columns are replaced, because it compares the new list with the
      // columns that the schedule's tasks stand in now.
      const refusal = workflowRefusal(schedule, columns);
      if (refusal) return refuse(context, refusal);
      schedule.workflow_columns = columns;
      touchSchedule(schedule);
      return context.json(scheduleRecord(schedule));
    },
  )

  .post('/baseline', jsonBody(z.strictObject(revision)), (context) => {
    const { project, schedule, me } = context.var;
    if (!isEditor(project, me)) return refuse(context, 'forbidden');
    // A baseline is set once: with one present the answer is baseline_exists, even if the client's
    // revision is stale as well.
    if (schedule.baseline_at) return refuse(context, 'baseline_exists');
    if (context.req.valid('json').expected_revision !== schedule.revision)
      return refuse(context, 'revision_conflict');
    schedule.baseline_at = serverTime();
    for (const task of schedule.tasks) {
      const { start_at, end_at, estimated_hours } = task;
      // A task without its own dates takes those of the schedule, and a missing estimate counts as
      // 0, so each baseline is complete.
      task.baseline = {
        start_at: start_at ?? schedule.start_at,
        end_at: end_at ?? schedule.end_at,
        estimated_hours: estimated_hours ?? 0,
      };
    }
    touchSchedule(schedule);
    return context.json(scheduleRecord(schedule));
  })

  .route('/tasks', tasks)
  .route('/proposals', proposals);

export const schedules = new Hono<PlanEnv>()
  .get('/', noQuery, (context) => context.json(context.var.plan.schedules.map(scheduleEntry)))

  .post('/generate', jsonBody(order), async (context) => {
    const { world, project, plan, me } = context.var;
    if (!isEditor(project, me))
      return context.json({ detail: 'Only the owner and admins may create a schedule.' }, 403);
    await world.work.wait(writingTakesMs);
    // Runs after the wait, and nothing is awaited between here and the unshift, so two overlapping
    // requests cannot both derive the same version number.
    const schedule = writePlan(context.var, context.req.valid('json'));
    // The new schedule arrives already active, so the others are switched off before it joins the
    // list; afterwards, this loop would switch it off too.
    for (const other of plan.schedules) other.is_active = false;
    plan.schedules.unshift(schedule);
    report(world, project, {
      actor: me,
      about: 'schedule',
      key: 'project_schedule_created',
      entity_type: 'schedule',
      entity_id: schedule.id,
      data: { schedule_title: schedule.title },
    });
    return context.json(scheduleRecord(schedule), 201);
  })

  .route('/:scheduleId', oneSchedule);
