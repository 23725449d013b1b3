/*
 * Serves the list of projects and the creation of new ones, and passes requests for a single
 * project on to oneProject. signedIn runs first and the handlers rely on the me it provides. A
 * project may have a parent, but nesting ends after one level. Creating one checks the parent and
 * the people, puts the finished record into the world and then announces it. The /designs route
 * must stay ahead of /:id, which would otherwise take "designs" for an id.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { groupBy } from '../src/foundation/groupBy.ts';
import { workspaceCategories } from '../src/foundation/projects/projectCategories.ts';
import type { Project } from '../src/foundation/records/project.ts';
import { jsonBody, noQuery, query, type SignedInEnv, signedIn, textUpTo } from './contract.ts';
import { oneDesign } from './presentations/designs/oneDesign.ts';
import { isEditor, roleIn } from './project/access.ts';
import { type Deed, tellMembers, writeHistory } from './project/activity.ts';
import { oneProject } from './project/oneProject.ts';
import { projectRecord } from './project/projectRecord.ts';
import type { Person, StoredProject } from './records.ts';
import { emptyHoldings } from './project/emptyHoldings.ts';
import { serverTime } from './serverTime.ts';
import type { World } from './world.ts';

/**
 * The role of owner can't be asked for; it goes to whoever creates the project.
 */
const newProject = z.strictObject({
  name: textUpTo(120),
  description: textUpTo(1000).optional(),
  workspace_category: z.enum(workspaceCategories),
  status: z.enum(['planning', 'draft']),
  members: z.array(z.strictObject({ user_id: z.string(), role: z.enum(['admin', 'member']) })),
  parent_project_id: z.string().optional(),
});

export const projects = new Hono<SignedInEnv>()
  .use(signedIn)
  .get('/dashboard', noQuery, (context) => {
    const { world, me } = context.var;
    // Subprojects are left out here and show up only as a count on their parent.
    const open = world.projects.filter(
      (project) => !project.parent_project_id && roleIn(project, me),
    );
    // Grouped once for the whole list, so that listEntry needn't search all projects for each
    // entry. A project without subprojects has no group, hence the empty fallback.
    const parts = groupBy(world.projects, (project) => project.parent_project_id);
    return context.json(
      open.map((project) => listEntry(project, { world, me, parts: parts.get(project.id) ?? [] })),
    );
  })

  .get('/', query(z.strictObject({ parent_project_id: z.string().min(1) })), (context) => {
    const { world, me } = context.var;
    const { parent_project_id: parentId } = context.req.valid('query');
    const parts = world.projects.filter(
      (project) => project.parent_project_id === parentId && roleIn(project, me),
    );
    return context.json(parts.map((project) => projectRecord(project, me)));
  })

  .post('/', jsonBody(newProject), (context) => {
    const { world, me } = context.var;
    const { members, ...fields } = context.req.valid('json');
    const parent = world.projects.find(({ id }) => id === fields.parent_project_id);
    // An unknown parent gets the same answer as one the person may not edit. Without a parent id,
    // the check doesn't apply.
    if (fields.parent_project_id && !(parent && isEditor(parent, me)))
      return context.json(
        { detail: 'Only the owner and admins of a project may add subprojects.' },
        403,
      );
    // Keeps the tree at two levels, which the dashboard relies on: it counts direct subprojects
    // only.
    if (parent?.parent_project_id)
      return context.json({ detail: 'A subproject can’t hold subprojects of its own.' }, 422);
    if (members.some(({ user_id }) => !world.people.some(({ id }) => id === user_id)))
      return context.json({ detail: 'One of the chosen people has no account any more.' }, 404);

    const now = serverTime();
    // The order of the spreads matters: empty holdings first, then the checked fields, then the
    // values set by the server. The creator comes first in members as owner and is filtered out of
    // the chosen people, so nobody is both owner and member.
    const project: StoredProject = {
      ...emptyHoldings(),
      ...fields,
      id: randomUUID(),
      created_at: now,
      updated_at: now,
      owner_id: me.id,
      members: [
        { user_id: me.id, role: 'owner', skill_tags: [], added_at: now },
        ...members
          .filter(({ user_id }) => user_id !== me.id)
          .map((member) => ({ ...member, skill_tags: [], added_at: now })),
      ],
    };
    // The project joins the world complete and at the front of the list, before anyone is told of
    // it.
    world.projects.unshift(project);
    world.master.noteProject(project);
    announce(world, project, me, parent);
    return context.json(projectRecord(project, me), 201);
  })

  // No project is called so: a design's own address doesn't name its project.
  .route('/designs', oneDesign)
  .route('/:id', oneProject);

type ListContext = { world: World; me: Person; parts: readonly StoredProject[] };

/**
 * Widens the project record with what a list shows. Names and pictures are looked up at each read;
 * a member without an account gets an empty name and no picture. last_meeting_time reads
 * meetings[0], so it is right only while the newest meeting stands first.
 */
function listEntry(project: StoredProject, { world, me, parts }: ListContext): Project {
  return {
    ...projectRecord(project, me),
    members: project.members.map((member) => {
      const person = world.people.find(({ id }) => id === member.user_id);
      return { ...member, name: person?.name ?? '', avatar_url: person?.avatar_url ?? null };
    }),
    has_active_meeting: project.meetings.some(
      ({ status, audio_source_mode: source }) => status === 'uploading' && source !== 'file_upload',
    ),
    subproject_count: parts.length,
    last_meeting_time: project.meetings[0]?.created_at ?? null,
    meeting_count: project.meetings.length,
  };
}

/** Those who were added hear of it; of a subproject, so do the others who work on its parent. */
function announce(
  world: World,
  project: StoredProject,
  actor: Person,
  parent: StoredProject | undefined,
) {
  const memberIds = project.members.map(({ user_id }) => user_id);
  // One deed serves both histories. Even in the parent's history, entity_id names the new project.
  const deed: Deed = {
    actor,
    key: 'project_created',
    about: 'settings',
    entity_type: 'project',
    entity_id: project.id,
    data: { project_name: project.name },
  };
  writeHistory(project, deed);
  // The later key and about replace those of the deed, so members hear that they were added, while
  // the history says that the project was created.
  tellMembers(world, project, { ...deed, key: 'project_member_added_self', about: 'member' });
  if (!parent) return;
  // Leaves out those already told as members. With a, b and c on the parent and a and b in the
  // subproject, only c is passed on.
  const otherIds = parent.members
    .map(({ user_id }) => user_id)
    .filter((id) => !memberIds.includes(id));
  writeHistory(parent, deed);
  tellMembers(world, parent, deed, otherIds);
}
