/*
 * Creates, lists and decides proposals for one schedule. A POST checks rights and sources, waits,
 * and puts what proposeChanges returns at the front of the schedule's list. Applying or dismissing
 * goes through a middleware that finds the proposal, checks who is asking and lets just pending
 * ones pass. Applying then writes to an existing task or adds a new one, and the status moves away
 * from pending.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import type { ScheduleProposal } from '../../src/foundation/records/plan.ts';
import { columnKind } from '../../src/plan/rules/columnRules.ts';
import { jsonBody, query } from '../contract.ts';
import { isEditor } from '../project/access.ts';
import { documentRecord } from '../project/documentRecord.ts';
import { without } from '../without.ts';
import { addTask } from './addTask.ts';
import { changeTask } from './changeTask.ts';
import { type Desk, findTask, refuse, type ScheduleEnv } from './planEnv.ts';
import type { StoredProposal, StoredSchedule } from './planRecords.ts';
import { proposeChanges } from './proposeChanges.ts';
import { scheduleRecord } from './scheduleRecord.ts';
import { type Sources, sources } from './sources.ts';
import type { TaskFields } from './taskFields.ts';
import { part } from './taskTalk.ts';

const readingTakesMs = 4000;

type ProposalEnv = { Variables: ScheduleEnv['Variables'] & { proposal: StoredProposal } };

const oneProposal = new Hono<ProposalEnv>()
  .use(async (context, next) => {
    const { project, schedule, me } = context.var;
    const proposal = schedule.proposals.find(({ id }) => id === context.req.param('proposalId'));
    if (!proposal) return refuse(context, 'not_found');
    const task = schedule.tasks.find(({ id }) => id === proposal.task_id);
    // Besides editors, the managers of the task concerned may decide. A proposal for a new task
    // has no task yet, so that one is left to editors.
    if (!isEditor(project, me) && !task?.manager_user_ids.includes(me.id))
      return refuse(context, 'forbidden');
    if (proposal.status !== 'pending') return refuse(context, 'proposal_conflict');
    context.set('proposal', proposal);
    return next();
  })
  .post('/apply', jsonBody(z.strictObject({ request_id: z.uuid() })), (context) => {
    const { plan, schedule, proposal } = context.var;
    const place = findTask(plan, schedule.id, proposal.task_id);
    // Null stands for no task on both sides, so a proposal for a new task passes. One made at
    // revision 3 is refused when its task is at 4, and also when the task is gone, since null
    // isn't 3. That is why a missing place further down can only mean a new task.
    if ((place?.task.revision ?? null) !== proposal.taskRevision)
      return refuse(context, 'proposal_conflict');
    // Keeps the new value of each change: { estimated_hours: { before: 6, after: 10 } } becomes {
    // estimated_hours: 10 }.
    const fields = Object.fromEntries(
      Object.entries(proposal.changes).map(([field, { after }]) => [field, after]),
    ) as TaskFields; // the proposals are written in tasks' own fields
    if (place) changeTask(context.var, place, fields);
    else addProposedTask(context.var, schedule, fields);
    proposal.status = 'applied';
    return context.json(scheduleRecord(schedule));
  })
  .post('/dismiss', jsonBody(z.strictObject({})), (context) => {
    context.var.proposal.status = 'dismissed';
    return context.json(proposalRecord(context.var.proposal));
  });

/** Changes that new documents and meetings call for. */
export const proposals = new Hono<ScheduleEnv>()
  .get('/', query(part(30)), (context) => {
    const { offset, limit } = context.req.valid('query');
    const { schedule } = context.var;
    return context.json(schedule.proposals.slice(offset, offset + limit).map(proposalRecord));
  })
  .post('/', jsonBody(z.strictObject(sources)), async (context) => {
    const { world, project, schedule, me } = context.var;
    const wanted = context.req.valid('json');
    if (!isEditor(project, me)) return refuse(context, 'forbidden');
    if (wanted.document_ids.length + wanted.recording_ids.length === 0)
      return refuse(context, 'proposal_sources_required');
    if (!areReady(context, wanted)) return refuse(context, 'proposal_source_unavailable');
    await world.work.wait(readingTakesMs);
    // Made after the wait, so the proposals carry the tasks' revisions as they are now and not as
    // they were when the request came in. Adding them at the front keeps the latest first.
    schedule.proposals.unshift(...proposeChanges(context.var, schedule, wanted));
    return context.json({}, 201);
  })
  .route('/:proposalId', oneProposal);

/**
 * The revision kept for the check in apply stays on the server.
 */
const proposalRecord = (proposal: StoredProposal): ScheduleProposal =>
  without(proposal, 'taskRevision');

/**
 * One id that is unknown to the project or not done yet refuses the whole request. A list without
 * ids passes, which is why the caller first makes sure that the two aren't both empty.
 */
function areReady({ var: { world, project } }: Context<ScheduleEnv>, wanted: Sources) {
  const documents = project.documents
    .filter((document) => documentRecord(document, world).ingestion_status === 'done')
    .map(({ id }) => id);
  const meetings = project.meetings.filter(({ status }) => status === 'done').map(({ id }) => id);
  return (
    wanted.document_ids.every((id) => documents.includes(id)) &&
    wanted.recording_ids.every((id) => meetings.includes(id))
  );
}

function addProposedTask(desk: Desk, schedule: StoredSchedule, fields: TaskFields) {
  const firstColumn = schedule.workflow_columns.find((column) => columnKind(column) === 'todo');
  // The values before the spread are defaults that the proposal may replace. The code comes after
  // it and can't be replaced: with 12 tasks in the schedule the new one gets "13.0".
  addTask(desk, schedule, {
    title: '',
    assignee_user_ids: [],
    manager_user_ids: [],
    supporter_user_ids: [],
    dependency_task_ids: [],
    required_skill_tags: [],
    priority: 'normal',
    status_id: firstColumn?.id ?? 'todo',
    ...fields,
    wbs_code: `${schedule.tasks.length + 1}.0`,
  });
}
