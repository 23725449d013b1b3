/*
 * Serves the address of a single project: reading its record, changing its settings, storing its
 * picture, deleting it, and passing deeper paths on to routers of their own. inProject is
 * registered first, so the handlers and mounted routers can take world, project and me from the
 * context without looking them up. A PATCH goes through the changes schema, which admits one group
 * of fields at a time. A member list then branches off to changeMembers, while other groups are
 * assigned onto the stored project and reported. Changes are made on the project object itself, so
 * later requests see them.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { workspaceCategories } from '../../src/foundation/projects/projectCategories.ts';
import { projectStatuses } from '../../src/foundation/projects/projectStatuses.ts';
import {
  meetingDomains,
  meetingTopics,
} from '../../src/meeting_capture/setup/meetingContext.texts.ts';
import { formBody, jsonBody, maybeEmptyText, noQuery, trimmedText } from '../contract.ts';
import { deleteProject } from '../master/bin.ts';
import { notifyKeys } from '../../src/project_workspace/settings/notifications/notifyKeys.ts';
import { plans } from '../plan/plans.ts';
import { projectDesigns } from '../presentations/designs/projectDesigns.ts';
import { projectDecks } from '../presentations/projectDecks.ts';
import { serverTime } from '../serverTime.ts';
import { editorsOnly, inProject, isOwner, type ProjectEnv } from './access.ts';
import { report, tellMembers } from './activity.ts';
import { chat } from './chat.ts';
import { contributions } from './contributions.ts';
import { documents } from './documents.ts';
import { history } from './history.ts';
import { compareMembers, type MemberWish, replaceMembers } from './members.ts';
import { notificationPreferences } from './notificationPreferences.ts';
import { partners } from './partners.ts';
import { projectRecord } from './projectRecord.ts';
import { summaries } from './summaries.ts';

const largestPictureBytes = 200 * 1024;

/**
 * These fields travel together as one group. Only the description may be left out, and a missing
 * deadline has to be sent as null, not omitted.
 */
const general = {
  // The form sends what was typed, an empty name too.
  name: maybeEmptyText,
  description: maybeEmptyText.optional(),
  workspace_category: z.enum(workspaceCategories),
  status: z.enum(projectStatuses),
  deadline_at: z
    .string()
    .regex(/^\d{4}-\d\d-\d\dT00:00:00Z$/)
    .nullable(),
};

/**
 * Each key here is a group that must be sent alone and whole. Skill tags hold no spaces or commas
 * and are compared without case, so "Design" next to "design" is refused: two tags, but a set of
 * one.
 */
const otherGroups = {
  members: z.array(
    z.strictObject({
      user_id: z.string(),
      role: z.enum(['owner', 'admin', 'member']),
      skill_tags: z
        .array(trimmedText.regex(/^[^\s,]+$/))
        .refine(
          (tags) => new Set(tags.map((tag) => tag.toLowerCase())).size === tags.length,
          'Expected each tag once',
        ),
    }),
  ),
  meeting_context: z.strictObject({
    topic: z.enum(meetingTopics).exclude(['Other']).nullable(),
    domain: z.enum(meetingDomains).exclude(['Other']).nullable(),
    note: trimmedText.max(1200).nullable(),
  }),
  chatbot_setting: z.strictObject({
    enabled: z.boolean(),
    title: maybeEmptyText,
    dect: maybeEmptyText,
    default_msg: maybeEmptyText,
  }),
  notify_config: z
    .array(z.strictObject({ key: z.enum(notifyKeys), value: z.boolean() }))
    .refine((entries) => String(entries.map(({ key }) => key)) === String(notifyKeys), {
      message: 'Expected all switches in their order',
    }),
};

/**
 * Looks for the key, not for a value, so deadline_at: null counts as present.
 */
const lacksGeneral = (fields: object) =>
  Object.keys(general).some((key) => key !== 'description' && !(key in fields));

/** The settings are written a group at a time. */
const changes = z
  .strictObject({ ...general, ...otherGroups })
  .partial()
  .refine((fields) => {
    const keys = Object.keys(fields);
    // partial() made every key optional, so the grouping is enforced here. { members } passes
    // alone, { members, status } fails because members is not in general, and an empty object
    // fails because lacksGeneral finds name missing.
    const isOther = keys.length === 1 && keys[0]! in otherGroups;
    return isOther || (keys.every((key) => key in general) && !lacksGeneral(fields));
  }, 'Expected one group of fields');

export const oneProject = new Hono<ProjectEnv>()
  .use(inProject)
  .get('/', noQuery, (context) => context.json(projectRecord(context.var.project, context.var.me)))

  .patch('/', editorsOnly, jsonBody(changes), (context) => {
    const { world, project, me } = context.var;
    const { members, ...fields } = context.req.valid('json');
    // Members are taken out of fields so that Object.assign below can't write them past the checks
    // in changeMembers. An empty list is truthy too, and is refused there for lacking the owner.
    if (members) return changeMembers(context, members);
    if (fields.name === '') return context.json({ detail: 'A project needs a name.' }, 422);
    // Array.from counts code points, so an emoji outside the basic plane counts as one character
    // where .length would give two. The empty fallback lets groups without a name through.
    if (Array.from(fields.name ?? '').length > 120)
      return context.json({ detail: 'A project’s name has at most 120 characters.' }, 422);
    if (Array.from(fields.description ?? '').length > 1000)
      return context.json({ detail: 'A description has at most 1,000 characters.' }, 422);

    // Only the keys that were sent are overwritten: an omitted description keeps its old text,
    // while a group such as meeting_context replaces the stored object as a whole. The new
    // notify_config is in place before report runs.
    Object.assign(project, fields, { updated_at: serverTime() });
    report(world, project, {
      actor: me,
      about: 'settings',
      key: fields.notify_config
        ? 'project_notification_settings_updated'
        : 'project_settings_updated',
      entity_type: 'project',
      entity_id: project.id,
    });
    return context.json({});
  })

  .post('/avatar', editorsOnly, formBody(z.strictObject({ file: z.file() })), async (context) => {
    const { world, project, me } = context.var;
    const { file } = context.req.valid('form');
    // The limit is 204,800 bytes, and a picture of exactly that size still passes.
    if (file.size > largestPictureBytes)
      return context.json({ detail: 'The picture is larger than 200 KiB.' }, 413);
    if (!file.type.startsWith('image/'))
      return context.json({ detail: 'This file is not a picture.' }, 422);
    const id = randomUUID();
    // The bytes are awaited and stored before avatar_url changes, so the address never points at a
    // picture that isn't in the map yet. A fresh id gives each upload a new address.
    world.pictures.set(id, { type: file.type, bytes: await file.arrayBuffer() });
    project.avatar_url = `/uploads/pictures/${id}`;
    project.updated_at = serverTime();
    report(world, project, {
      actor: me,
      about: 'settings',
      key: 'project_settings_updated',
      entity_type: 'project',
      entity_id: project.id,
    });
    return context.json({});
  })

  .delete('/', (context) => {
    const { world, project, me } = context.var;
    // editorsOnly isn't enough for this route, as it would let admins in, so ownership is checked
    // here.
    if (!isOwner(project, me))
      return context.json({ detail: 'Only the owner may delete this project.' }, 403);
    // Has to come before deleteProject, while the project and its member list still stand.
    tellMembers(world, project, {
      actor: me,
      about: 'project_delete',
      key: 'project_deleted',
      entity_type: 'project',
      entity_id: project.id,
    });
    deleteProject(world, project);
    return context.body(null, 204);
  })

  .route('/documents', documents)
  .route('/contributions', contributions)
  .route('/summaries', summaries)
  .route('/presentations', projectDecks)
  .route('/designs', projectDesigns)
  .route('/chat', chat)
  .route('/partners', partners)
  .route('/history', history)
  .route('/', plans)
  .route('/mobile-notification-preferences', notificationPreferences);

/**
 * Takes the complete list the project shall have, not a list of differences. All checks come
 * before replaceMembers, so a refused request leaves the members as they were.
 */
function changeMembers(context: Context<ProjectEnv>, wishes: MemberWish[]) {
  const { world, project, me } = context.var;
  const owners = wishes.filter(({ role }) => role === 'owner').map(({ user_id }) => user_id);
  // Joining the ids checks two things at once: no owner gives an empty string and two give "a,b",
  // and neither equals owner_id. Only the present owner, named once, passes.
  if (String(owners) !== project.owner_id) {
    context.set('breach', 'body.members: The owner must stay');
    return context.json({ detail: 'A project keeps its owner.' }, 422);
  }
  const { added, changed } = compareMembers(project.members, wishes);
  // New people and changed roles are the owner's matter. A list that differs in nothing but skill
  // tags leaves isManaging false, so an admin may send it.
  const isManaging = added.length > 0 || changed.some(([old, { role }]) => old.role !== role);
  if (isManaging && !isOwner(project, me))
    return context.json({ detail: 'Only the owner may add members and change roles.' }, 403);
  // Only newly added ids are looked up, so a member already in the project doesn't block the
  // change if the account is gone.
  if (added.some(({ user_id }) => !world.people.some(({ id }) => id === user_id)))
    return context.json({ detail: 'One of the chosen people has no account any more.' }, 422);
  replaceMembers(world, project, me, wishes);
  return context.json({});
}
