/*
 * Keeps the two catalogs that issues draw on, milestones and labels, each with routes to list,
 * create and change. Both kinds go through the same isTaken and changeEntry, which need no more
 * than the fields of Entry. Nothing is deleted here: an entry is archived, which frees its name
 * while issues that have it can keep it. Writing takes an editor; the lists ask for no such right.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import type { IssueMilestone } from '../../../src/foundation/records/issue.ts';
import { jsonBody, query, trimmedText } from '../../contract.ts';
import { isEditor } from '../../project/access.ts';
import { type PlanEnv, refuse } from '../planEnv.ts';
import type { PlanShelf, StoredMilestone } from '../planRecords.ts';

/**
 * The parameter is required, and the lists do return archived entries along with live ones.
 */
const all = query(z.strictObject({ include_archived: z.literal('true') }));

const name = trimmedText.max(120);

/**
 * A strict shape of its own, so one PATCH either archives or edits the fields, not both.
 */
const archiving = z.strictObject({ archived: z.boolean(), expected_revision: z.int() });

/**
 * An edit has to send all three fields, with null for an empty description or due date. A due date
 * is a whole day, written as midnight UTC.
 */
const milestoneFields = z.strictObject({
  name,
  description: z.string().nullable(),
  due_at: z
    .string()
    .regex(/^\d{4}-\d\d-\d\dT00:00:00Z$/)
    .nullable(),
});

const labelFields = z.strictObject({ name, color: z.string().regex(/^#[0-9a-f]{6}$/i) });

/** Quick creation knows the name alone. */
const nameOnly = z.strictObject({ name });

type Entry = { id: string; name: string; archived: boolean; revision: number };

/**
 * Case doesn't count: "hardware" collides with a live "Hardware". Archived entries don't hold
 * their names, and `own` lets an entry keep its name when it is changed.
 */
const isTaken = (entries: Entry[], wanted: string, own?: Entry) =>
  entries.some(
    (entry) =>
      entry !== own && !entry.archived && entry.name.toLowerCase() === wanted.toLowerCase(),
  );

export const milestones = new Hono<PlanEnv>()
  .get('/', all, (context) => {
    const { plan } = context.var;
    return context.json({ items: plan.milestones.map((entry) => withCounts(plan, entry)) });
  })
  .post('/', jsonBody(z.union([milestoneFields, nameOnly])), (context) => {
    const { plan, project, me } = context.var;
    const written = context.req.valid('json');
    if (!isEditor(project, me)) return refuse(context, 'forbidden');
    if (isTaken(plan.milestones, written.name)) return refuse(context, 'name_conflict');
    // The order of the spread matters: what was sent replaces the defaults above it, while id,
    // archived and revision come last and are the server's.
    const entry: StoredMilestone = {
      description: null,
      due_at: null,
      ...written,
      id: randomUUID(),
      archived: false,
      revision: 1,
    };
    plan.milestones.push(entry);
    return context.json(withCounts(plan, entry), 201);
  })
  .patch(
    '/:entryId',
    jsonBody(z.union([milestoneFields.extend({ expected_revision: z.int() }), archiving])),
    (context) => {
      const { plan } = context.var;
      const refusal = changeEntry(context.var, plan.milestones, {
        id: context.req.param('entryId'),
        ...context.req.valid('json'),
      });
      return refusal ? refuse(context, refusal) : context.json({});
    },
  );

export const labels = new Hono<PlanEnv>()
  .get('/', all, (context) => context.json({ items: context.var.plan.labels }))
  .post('/', jsonBody(z.union([labelFields, nameOnly])), (context) => {
    const { plan, project, me } = context.var;
    const written = context.req.valid('json');
    if (!isEditor(project, me)) return refuse(context, 'forbidden');
    if (isTaken(plan.labels, written.name)) return refuse(context, 'name_conflict');
    // The colour stands in when a label is created by its name alone.
    const entry = { color: '#64748b', ...written, id: randomUUID(), archived: false, revision: 1 };
    plan.labels.push(entry);
    return context.json(entry, 201);
  })
  .patch(
    '/:entryId',
    jsonBody(z.union([labelFields.extend({ expected_revision: z.int() }), archiving])),
    (context) => {
      const refusal = changeEntry(context.var, context.var.plan.labels, {
        id: context.req.param('entryId'),
        ...context.req.valid('json'),
      });
      return refusal ? refuse(context, refusal) : context.json({});
    },
  );

type EntryChange = Partial<Entry> & { id: string; expected_revision: number };

/** Gives the code of why it can't be done, if it can't. */
function changeEntry(
  { project, me }: PlanEnv['Variables'],
  entries: Entry[],
  { id: wantedId, expected_revision: revision, ...changed }: EntryChange,
): string | undefined {
  const entry = entries.find(({ id }) => id === wantedId);
  // Asked before the entry is missed, so somebody who isn't an editor gets "forbidden" for an
  // unknown id too.
  if (!isEditor(project, me)) return 'forbidden';
  if (!entry) return 'not_found';
  if (revision !== entry.revision) return 'revision_conflict';
  // Judged by how the entry will be after the change. Archiving needs no free name, but bringing
  // an entry back does: if "Gate" was archived and a new "Gate" made since, restoring the old one
  // gives "name_conflict".
  const isShown = !(changed.archived ?? entry.archived);
  if (isShown && isTaken(entries, changed.name ?? entry.name, entry)) return 'name_conflict';
  // The id and the expected revision were taken out above, so `changed` has nothing but fields to
  // store.
  Object.assign(entry, changed, { revision: revision + 1 });
  return undefined;
}

/**
 * Counted afresh from the issues at each call, so no stored count can fall behind.
 */
function withCounts({ issues }: PlanShelf, entry: StoredMilestone): IssueMilestone {
  const own = issues.filter(({ milestone_id: id }) => id === entry.id);
  return {
    ...entry,
    total_count: own.length,
    resolved_count: own.filter(({ state }) => state === 'resolved').length,
  };
}
