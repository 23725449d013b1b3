/*
 * Keeps people's notifications and the phones registered for push messages. notify puts an entry
 * for each recipient at the front of one list shared by everybody, and listOf picks out a single
 * person's entries and adds the names of project and actor. Marking as read answers with that same
 * list, so a client has the new state without asking again.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { supportedLanguages } from '../src/foundation/ui_language/uiLanguage.ts';
import { jsonBody, noQuery, query, type SignedInEnv, signedIn } from './contract.ts';
import type { StoredNotification } from './records.ts';
import { serverTime } from './serverTime.ts';
import type { World } from './world.ts';
import { without } from './without.ts';

/**
 * Applies when a request names no limit.
 */
const LIST_LENGTH = 20;

const listQuery = z.strictObject({ limit: z.coerce.number().int().min(1).max(100).optional() });
/**
 * Leaving the ids out means all of one's own notifications; an empty list is turned down.
 */
const readMarks = z.strictObject({ notification_ids: z.array(z.string()).min(1).optional() });
const registration = z.strictObject({
  token: z.string().min(1),
  platform: z.enum(['android', 'ios']),
  locale: z.enum(supportedLanguages),
  timezone: z.string().min(1),
});

export const notifications = new Hono<SignedInEnv>()
  .use(signedIn)
  .get('/', query(listQuery), (context) =>
    context.json(listOf(context, context.req.valid('query').limit)),
  )
  .get('/unread-count', noQuery, (context) =>
    context.json({ unread_count: listOf(context).unread_count }),
  )
  .patch('/read', jsonBody(readMarks), (context) => {
    const { world, me } = context.var;
    const { notification_ids: ids } = context.req.valid('json');
    for (const notification of world.notifications) {
      // Ids of other people's notifications are passed over without an error, because the
      // recipient has to match as well.
      const isMeant = !ids || ids.includes(notification.id);
      if (notification.recipientId === me.id && isMeant) notification.read = true;
    }
    return context.json(listOf(context));
  })

  .post('/devices', jsonBody(registration), (context) => {
    const { world, me } = context.var;
    const { token } = context.req.valid('json');
    // The token stands for the phone. Registering it again changes its person at most, and answers
    // 200 with the id it already had.
    const known = world.pushDevices.find((device) => device.token === token);
    // Whoever signed in last on a phone gets its messages.
    if (known) known.personId = me.id;
    const device = known ?? { id: randomUUID(), personId: me.id, token };
    if (!known) world.pushDevices.push(device);
    return context.json({ id: device.id }, known ? 200 : 201);
  })
  .delete('/devices/:id', (context) => {
    const { world, me } = context.var;
    // The person has to match too, so after a phone has passed to somebody else its former user
    // gets 404 here.
    const index = world.pushDevices.findIndex(
      ({ id, personId }) => id === context.req.param('id') && personId === me.id,
    );
    if (index < 0) return context.json({ detail: 'device_not_found' }, 404);
    world.pushDevices.splice(index, 1);
    return context.body(null, 204);
  });

/**
 * The four fields left out are filled in by notify.
 */
type Event = Omit<StoredNotification, 'id' | 'recipientId' | 'created_at' | 'read'>;

/** Tells each recipient but the one who did it. */
export function notify(world: World, recipientIds: string[], event: Event) {
  for (const recipientId of recipientIds) {
    if (recipientId === event.actor_id) continue;
    const id = randomUUID();
    const created_at = serverTime();
    // Adding at the front keeps the list newest first; listOf relies on this when it cuts off the
    // rest.
    world.notifications.unshift({ ...event, id, recipientId, created_at, read: false });
  }
}

/**
 * The unread are counted before the cut: with 30 unread and a limit of 20, items has 20 entries
 * and unread_count is 30.
 */
function listOf({ var: { world, me } }: Context<SignedInEnv>, limit = LIST_LENGTH) {
  const own = world.notifications.filter(({ recipientId }) => recipientId === me.id);
  return {
    items: own.slice(0, limit).map((notification) => {
      // Looked up at reading time, so a changed name or picture shows on old entries too. If the
      // person or the project is no longer there, the fields are undefined and drop out of the
      // JSON.
      const actor = world.people.find(({ id }) => id === notification.actor_id);
      const project = world.projects.find(({ id }) => id === notification.project_id);
      return {
        ...without(notification, 'recipientId'),
        project_name: project?.name,
        actor_name: actor?.name,
        actor_avatar_url: actor?.avatar_url,
      };
    }),
    unread_count: own.filter(({ read }) => !read).length,
  };
}
