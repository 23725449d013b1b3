/*
 * Creates, changes and deletes the tasks of the schedule in the context. A middleware finds the
 * task that the path names and hands it on to the handlers and to the comment and activity routes.
 * A change passes the checks of rights, revision and values, and on a change of column also the
 * rules for moves, before anything is written. Creating, changing and deleting answer with the
 * whole schedule, as one edit can touch several tasks.
 */
import { type Context, Hono } from 'hono';
import { columnKind } from '../../src/plan/rules/columnRules.ts';
import { jsonBody, noBody } from '../contract.ts';
import { isEditor } from '../project/access.ts';
import { addTask } from './addTask.ts';
import { changeTask, columnOf, touchSchedule } from './changeTask.ts';
import { addIssue, issueRefusal } from './issues/addIssue.ts';
import { issueRecord } from './issues/issueRecord.ts';
import { moveRefusal } from './moveRefusal.ts';
import { findTask, refuse, type ScheduleEnv, type TaskEnv } from './planEnv.ts';
import { scheduleRecord } from './scheduleRecord.ts';
import { assigneeFields, newTask, taskChange, taskRefusal } from './taskFields.ts';
import { taskTalk } from './taskTalk.ts';

const oneTask = new Hono<TaskEnv>()
  .use(async (context, next) => {
    const { plan, schedule } = context.var;
    const place = findTask(plan, schedule.id, context.req.param('taskId'));
    if (!place) return refuse(context, 'not_found');
    context.set('task', place.task);
    return next();
  })

  .patch('/', jsonBody(taskChange), (context) => {
    const { project, schedule, task } = context.var;
    const {
      expected_revision: revision,
      request_id: _id,
      issue,
      ...fields
    } = context.req.valid('json');
    // The rights depend on the names of the fields sent, not on their values, so the issue that
    // was split off is counted in again.
    if (!mayWrite(context, Object.keys(issue ? { ...fields, issue } : fields)))
      return refuse(context, 'forbidden');
    if (revision !== task.revision) return refuse(context, 'revision_conflict');
    const wrong = taskRefusal(project, schedule, fields, task);
    if (wrong) return refuse(context, wrong);
    const { status_id: columnId = task.status_id, progress } = fields;
    // A change without a status_id counts as staying in its column, so the rules for moves are not
    // consulted.
    if (columnId === task.status_id) {
      changeTask(context.var, context.var, fields);
      return context.json(scheduleRecord(schedule));
    }

    // The issue itself is judged when the move has raised no objection, and both come before the
    // write, so a refused move leaves the task as it was.
    const refusal =
      moveRefusal(context.var, { columnId, progress, hasIssue: Boolean(issue) }) ??
      (issue && issueRefusal(context.var, issue));
    if (refusal) return refuse(context, refusal);
    // Has to come before addIssue, which takes the move returned here.
    const move = changeTask(context.var, context.var, fields);
    if (!issue) return context.json(scheduleRecord(schedule));
    return context.json({
      ...scheduleRecord(schedule),
      ...issueOfMove(context, addIssue(context.var, { ...issue, task, move })),
    });
  })

  .delete('/', noBody, (context) => {
    const { plan, project, schedule, task, me } = context.var;
    if (!isEditor(project, me)) return refuse(context, 'forbidden');
    // A task that others name as their parent stays, so that no parent_id points to a missing
    // task.
    if (schedule.tasks.some(({ parent_id: id }) => id === task.id))
      return refuse(context, 'task_referenced');
    schedule.tasks = schedule.tasks.filter((other) => other !== task);
    // The deleted id is cut from the dependencies of the remaining tasks; issues about the task
    // are kept, but no longer point to it or to its schedule.
    for (const other of schedule.tasks)
      other.dependency_task_ids = other.dependency_task_ids.filter((id) => id !== task.id);
    for (const issue of plan.issues)
      if (issue.task_id === task.id) Object.assign(issue, { task_id: null, schedule_id: null });
    touchSchedule(schedule);
    return context.json(scheduleRecord(schedule));
  })

  .route('/', taskTalk);

export const tasks = new Hono<ScheduleEnv>()
  .post('/', jsonBody(newTask), (context) => {
    const { project, schedule, me } = context.var;
    const { request_id: _id, ...fields } = context.req.valid('json');
    if (!isEditor(project, me)) return refuse(context, 'forbidden');
    if (columnKind(columnOf(schedule, fields.status_id)) !== 'todo')
      return refuse(context, 'initial_status_required');
    const wrong = taskRefusal(project, schedule, fields);
    if (wrong) return refuse(context, wrong);
    addTask(context.var, schedule, fields);
    return context.json(scheduleRecord(schedule), 201);
  })
  .route('/:taskId', oneTask);

/** Managers write all but who manages; assignees only how the work goes. */
function mayWrite({ var: { project, task, me } }: Context<TaskEnv>, fields: string[]) {
  if (isEditor(project, me)) return true;
  // Asked before the assignee's rights, so somebody who is both manager and assignee gets the
  // wider ones.
  if (task.manager_user_ids.includes(me.id)) return !fields.includes('manager_user_ids');
  const isAssignee = task.assignee_user_ids.includes(me.id);
  return isAssignee && fields.every((field) => assigneeFields.includes(field));
}

function issueOfMove({ var: desk }: Context<TaskEnv>, issue: ReturnType<typeof addIssue>) {
  const { plan } = desk;
  // The flag works once: the move that finds it set answers with the bare id of its issue and
  // clears it, so the next one answers with the full record again.
  if (!plan.holdsNextIssue) return { created_issue: issueRecord(desk, issue) };
  plan.holdsNextIssue = false;
  return { pending_issue_id: issue.id };
}
