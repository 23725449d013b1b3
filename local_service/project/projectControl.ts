/*
 * Lets a test act on the world from outside: change a project as a colleague would, finish or fail
 * a document, replace the histories, and steer the pace and clock of simulated work. The handlers
 * work directly on the world in the context and check no roles. Changes to a project go through
 * replaceMembers and report like those made by users, with a colleague as the actor.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { sampleEmail } from '../seed/people.ts';
import { serverTime } from '../serverTime.ts';
import { findPersonByEmail } from '../world.ts';
import { isEditor } from './access.ts';
import { report } from './activity.ts';
import { failDocument, finishDocument } from './documentRecord.ts';
import { replaceMembers } from './members.ts';

const colleaguesChange = z.strictObject({
  /** New values of the project's own fields. */
  fields: z.record(z.string(), z.unknown()).optional(),
  add: z
    .array(
      z.strictObject({
        email: z.string(),
        role: z.enum(['admin', 'member']).default('member'),
        skill_tags: z.array(z.string()).default([]),
      }),
    )
    .default([]),
  /** By e-mail. */
  remove: z.array(z.string()).default([]),
});

/**
 * The input side of the schema, so a caller may leave out whatever has a default: add, remove,
 * role and skill_tags.
 */
export type ColleaguesChange = z.input<typeof colleaguesChange>;

const documentOutcome = z.strictObject({ name: z.string(), outcome: z.enum(['done', 'error']) });

const activities = z.array(
  z.strictObject({
    project_id: z.string(),
    key: z.string(),
    created_at: z.string(),
    /** By e-mail; without it, the server did it. */
    by: z.string().optional(),
    data: z.record(z.string(), z.string()).default({}),
  }),
);

/** Something that happened at a moment of the test's choice. */
export type PastActivity = z.input<typeof activities>[number];

const workOrder = z.strictObject({
  pace: z.enum(['usual', 'held', 'hurried']).optional(),
  seconds: z.number().positive().optional(),
});

/** What happens in a project while the user under test looks on. */
export const projectControl = new Hono<ServiceEnv>()
  .post('/projects/:id/change', jsonBody(colleaguesChange), (context) => {
    const { world } = context.var;
    const project = findProject(context);
    if (!project) return context.json({ detail: 'project_not_found' }, 404);
    const { fields, add, remove } = context.req.valid('json');
    // An address that belongs to nobody stands in as the id itself. Adding and later removing the
    // same unknown address therefore still match.
    const idOf = (email: string) => findPersonByEmail(world, email)?.id ?? email;
    // Picks the first editor who isn't the sample person, so that the change comes from somebody
    // else. Failing that, the owner acts, who must be among world.people.
    const colleague =
      world.people.find((person) => person.email !== sampleEmail && isEditor(project, person)) ??
      world.people.find(({ id }) => id === project.owner_id)!;

    if (add.length > 0 || remove.length > 0) {
      const leavingIds = remove.map(idOf);
      const staying = project.members.filter(({ user_id }) => !leavingIds.includes(user_id));
      // replaceMembers takes the whole list, so those who stay are repeated with their roles and
      // skills, and the new ones follow.
      const wishes = [
        ...staying.map(({ user_id, role, skill_tags = [] }) => ({ user_id, role, skill_tags })),
        ...add.map(({ email, ...member }) => ({ ...member, user_id: idOf(email) })),
      ];
      replaceMembers(world, project, colleague, wishes);
    }
    if (fields) {
      // The fields are written as they come, without the checks of the project's own PATCH.
      // updated_at is assigned last and wins over one among the fields.
      Object.assign(project, fields, { updated_at: serverTime() });
      report(world, project, {
        actor: colleague,
        about: 'settings',
        key: 'project_settings_updated',
        entity_type: 'project',
        entity_id: project.id,
      });
    }
    return context.json({});
  })

  .post('/projects/:id/documents', jsonBody(documentOutcome), (context) => {
    const { name, outcome } = context.req.valid('json');
    // An unknown project and an unknown document both end in undefined and get the same 404. With
    // equal names, the first document is taken.
    const document = findProject(context)?.documents.find((candidate) => candidate.name === name);
    if (!document) return context.json({ detail: 'document_not_found' }, 404);
    if (outcome === 'done') finishDocument(document);
    else failDocument(document);
    return context.json({});
  })

  .post('/activities', jsonBody(activities), (context) => {
    const { world } = context.var;
    // Empties the history of all projects, including those the list doesn't mention.
    for (const project of world.projects) project.history = [];
    for (const [index, { by = '', ...activity }] of context.req.valid('json').entries()) {
      const project = world.projects.find(({ id }) => id === activity.project_id);
      const actor = findPersonByEmail(world, by);
      // An activity for an unknown project is skipped but uses up its number: if the second of
      // three is skipped, the ids are activity-1 and activity-3. Without a matching person,
      // actor_id and actor_name stay undefined.
      project?.history.push({
        ...activity,
        id: `activity-${index + 1}`,
        project_name: project.name,
        actor_id: actor?.id,
        actor_name: actor?.name,
      });
    }
    return context.json({});
  })

  .post('/work', jsonBody(workOrder), (context) => {
    const { work } = context.var.world;
    const { pace, seconds } = context.req.valid('json');
    // The pace is set before time moves on, so one request can do both. Seconds become
    // milliseconds: 1.5 advances the work by 1500.
    if (pace) work.setPace(pace);
    if (seconds) work.advance(seconds * 1000);
    return context.json({});
  });

const findProject = (context: Context<ServiceEnv>) =>
  context.var.world.projects.find(({ id }) => id === context.req.param('id'));
