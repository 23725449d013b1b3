/*
 * Keeps the list of partners in a project's client_contacts: reading, adding, changing and
 * removing them. Reading is open to whoever reaches the project, while writing requires an editor.
 * The writing handlers alter the stored list or entry first and then call reportChange, so that a
 * refused or failed request reports nothing.
 */
import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, maybeEmptyText, noQuery, trimmedText } from '../contract.ts';
import { serverTime } from '../serverTime.ts';
import { editorsOnly, type ProjectEnv } from './access.ts';
import { report } from './activity.ts';

const newPartner = z.strictObject({
  name: trimmedText,
  email: trimmedText.optional(),
  title: trimmedText.optional(),
  phone: trimmedText.optional(),
  note: trimmedText.optional(),
});

/** An emptied field is sent empty. */
const partnerChanges = z.strictObject({
  name: trimmedText,
  email: maybeEmptyText.optional(),
  title: maybeEmptyText.optional(),
  phone: maybeEmptyText.optional(),
  note: maybeEmptyText.optional(),
});

const gone = { detail: 'This partner was removed in the meantime.' };

export const partners = new Hono<ProjectEnv>()
  .get('/', noQuery, (context) => context.json(context.var.project.client_contacts))

  .post('/', editorsOnly, jsonBody(newPartner), (context) => {
    // The schema is strict and knows neither id nor updated_at, so both can come only from here.
    const partner = { ...context.req.valid('json'), id: randomUUID(), updated_at: serverTime() };
    context.var.project.client_contacts.push(partner);
    reportChange(context);
    return context.json(partner, 201);
  })

  .patch('/:partnerId', editorsOnly, jsonBody(partnerChanges), (context) => {
    const partner = findPartner(context);
    if (!partner) return context.json(gone, 404);
    // A field left out keeps its value, while one sent as an empty string overwrites it. The name
    // has to be sent with each change.
    Object.assign(partner, context.req.valid('json'), { updated_at: serverTime() });
    reportChange(context);
    return context.json(partner);
  })

  .delete('/:partnerId', editorsOnly, (context) => {
    const partner = findPartner(context);
    if (!partner) return context.json(gone, 404);
    const { client_contacts: contacts } = context.var.project;
    // partner is the very object found in this array and nothing is awaited in between, so indexOf
    // can't return -1, which would make splice drop the last entry.
    contacts.splice(contacts.indexOf(partner), 1);
    reportChange(context);
    return context.body(null, 204);
  });

/**
 * Gives undefined for an unknown id; callers answer that with 404.
 */
const findPartner = (context: Context<ProjectEnv>) =>
  context.var.project.client_contacts.find(({ id }) => id === context.req.param('partnerId'));

function reportChange({ var: { world, project, me } }: Context<ProjectEnv>) {
  report(world, project, {
    actor: me,
    about: 'settings',
    key: 'project_settings_updated',
    entity_type: 'project',
    entity_id: project.id,
  });
}
