import { createMiddleware } from 'hono/factory';
import type { SignedInEnv } from '../contract.ts';
import type { Person, StoredProject } from '../records.ts';

export type ProjectEnv = {
  Variables: SignedInEnv['Variables'] & { project: StoredProject };
};

export const roleIn = ({ members }: StoredProject, { id }: Person) =>
  members.find(({ user_id }) => user_id === id)?.role ?? null;

/** Owners and admins change what a project holds. */
export const isEditor = (project: StoredProject, person: Person) =>
  ['owner', 'admin'].includes(roleIn(project, person) ?? '');

/** Only the owner decides who belongs to a project, and whether it stays. */
export const isOwner = (project: StoredProject, person: Person) =>
  roleIn(project, person) === 'owner';

/** Routes behind it know the project that their path names, and that the visitor belongs to it. */
export const inProject = createMiddleware<ProjectEnv>(async (context, next) => {
  const { world, me } = context.var;
  const project = world.projects.find(({ id }) => id === context.req.param('id'));
  if (!project) return context.json({ detail: 'This project does not exist any more.' }, 404);
  if (!roleIn(project, me))
    return context.json({ detail: 'You are not a member of this project.' }, 403);
  context.set('project', project);
  return next();
});

export const editorsOnly = createMiddleware<ProjectEnv>(async (context, next) => {
  const { project, me } = context.var;
  if (isEditor(project, me)) return next();
  return context.json({ detail: 'Only the owner and admins of this project may do this.' }, 403);
});
