import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { z } from 'zod';
import { workspaceCategories } from '../src/foundation/projects/projectCategories.ts';
import type { Project } from '../src/foundation/records/project.ts';
import { jsonBody, noQuery, type SignedInEnv, signedIn, textUpTo } from './contract.ts';
import { notify } from './notifications.ts';
import type { Person, StoredProject } from './records.ts';
import { serverTime } from './serverTime.ts';
import type { World } from './world.ts';
import { without } from './without.ts';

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
    const open = world.projects.filter(
      (project) => !project.parent_project_id && roleIn(project, me),
    );
    return context.json(open.map((project) => listEntry(project, world, me)));
  })

  .post('/', jsonBody(newProject), (context) => {
    const { world, me } = context.var;
    const { members, ...fields } = context.req.valid('json');
    const parent = world.projects.find(({ id }) => id === fields.parent_project_id);
    if (fields.parent_project_id && !(parent && isManagedBy(parent, me)))
      return context.json(
        { detail: 'Only owners and admins of a project may add subprojects.' },
        403,
      );
    if (members.some(({ user_id }) => !world.people.some(({ id }) => id === user_id)))
      return context.json({ detail: 'One of the chosen people has no account any more.' }, 404);

    const now = serverTime();
    const project: StoredProject = {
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
      meetings: [],
    };
    world.projects.unshift(project);
    announce(world, project, parent);
    return context.json(detail(project, me), 201);
  })

  .get('/:id', noQuery, (context) => {
    const { world, me } = context.var;
    const project = world.projects.find(({ id }) => id === context.req.param('id'));
    if (!project) return context.json({ detail: 'There is no such project.' }, 404);
    if (!roleIn(project, me))
      return context.json({ detail: 'You are not a member of this project.' }, 403);
    return context.json(detail(project, me));
  });

export const roleIn = ({ members }: StoredProject, { id }: Person) =>
  members.find(({ user_id }) => user_id === id)?.role ?? null;

const isManagedBy = (project: StoredProject, person: Person) =>
  ['owner', 'admin'].includes(roleIn(project, person) ?? '');

function detail(project: StoredProject, me: Person): Project {
  const role = roleIn(project, me);
  return {
    ...without(project, 'meetings'),
    current_user_role: role,
    current_user_can_manage_members: role === 'owner',
  };
}

function listEntry(project: StoredProject, world: World, me: Person): Project {
  return {
    ...detail(project, me),
    members: project.members.map((member) => {
      const person = world.people.find(({ id }) => id === member.user_id);
      return { ...member, name: person?.name ?? '', avatar_url: person?.avatar_url ?? null };
    }),
    has_active_meeting: project.meetings.some(({ status }) => status === 'uploading'),
    subproject_count: world.projects.filter((other) => other.parent_project_id === project.id)
      .length,
    last_meeting_time: project.meetings[0]?.created_at ?? null,
    meeting_count: project.meetings.length,
  };
}

/** Those who were added hear of it; of a subproject, so do the others who work on its parent. */
function announce(world: World, project: StoredProject, parent: StoredProject | undefined) {
  const memberIds = project.members.map(({ user_id }) => user_id);
  const event = { actor_id: project.owner_id, entity_type: 'project', entity_id: project.id };
  notify(world, memberIds, {
    ...event,
    type: 'project_member_added_self',
    project_id: project.id,
    data: { project_name: project.name },
  });
  if (!parent) return;
  const others = parent.members
    .map(({ user_id }) => user_id)
    .filter((id) => !memberIds.includes(id));
  notify(world, others, {
    ...event,
    type: 'project_created',
    project_id: parent.id,
    data: { project_name: project.name },
  });
}
