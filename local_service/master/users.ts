/*
 * Lists the accounts that aren't deleted and changes them one at a time: enabling or locking,
 * resetting the password, moving between companies, deleting. Requests that name an id pass
 * namedAccount first, which puts the person into the context, so the handlers behind it work on
 * the stored record itself and change it in place. Who manages a company is kept apart from the
 * person, in world.master.companyManagers, and masterUser joins the two for the answer.
 */
import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z } from 'zod';
import type { MasterUser } from '../../src/foundation/records/master.ts';
import { jsonBody, noBody, query, type SignedInEnv } from '../contract.ts';
import type { Person } from '../records.ts';
import type { World } from '../world.ts';
import { listQuery, matches, pageOf } from './paging.ts';
import { issuePassword } from './temporaryPassword.ts';

type AccountEnv = { Variables: SignedInEnv['Variables'] & { person: Person } };

/**
 * Null with false takes a user out of their company; null with true is refused, since a manager
 * must have a company.
 */
const companyChange = z
  .strictObject({ company_id: z.string().min(1).nullable(), is_company_manager: z.boolean() })
  .refine(
    (change) => change.company_id !== null || !change.is_company_manager,
    'Nobody manages no company',
  );

const namedAccount = createMiddleware<AccountEnv>(async (context, next) => {
  const person = listed(context.var.world).find(({ id }) => id === context.req.param('id'));
  if (!person) return context.json({ detail: 'This account was deleted in the meantime.' }, 404);
  context.set('person', person);
  return next();
});

const oneUser = new Hono<AccountEnv>()
  .use(namedAccount)
  .patch('/status', jsonBody(z.strictObject({ enabled: z.boolean() })), (context) => {
    const { world, person } = context.var;
    const { enabled } = context.req.valid('json');
    if (!enabled && person.is_admin)
      return context.json({ detail: 'An administrator can’t be locked.' }, 409);
    // Locking sets the standing back to 'pending', which masterUser reports as not enabled.
    person.standing = enabled ? 'active' : 'pending';
    if (!enabled) world.tokens.closeSessionsOf(person.id);
    return context.json({});
  })
  .post('/reset-password', noBody, (context) => {
    const { world, person } = context.var;
    return context.json({ temporary_password: issuePassword(world, person) });
  })
  .patch('/company', jsonBody(companyChange), (context) => {
    const { world, person } = context.var;
    const { company_id: companyId, is_company_manager: isManager } = context.req.valid('json');
    // Null skips the lookup; an empty string can't get here, as companyChange asks for at least
    // one character.
    if (companyId && !world.master.companies.some(({ id }) => id === companyId))
      return context.json({ detail: 'This company was deleted in the meantime.' }, 404);
    person.company_id = companyId;
    if (isManager) world.master.companyManagers.add(person.id);
    else world.master.companyManagers.delete(person.id);
    return context.json({});
  })
  .delete('/', noBody, (context) => {
    const { world, person, me } = context.var;
    if (person.is_admin) return context.json({ detail: 'An administrator can’t be deleted.' }, 409);
    if (person.company_id)
      return context.json({ detail: 'Take this user out of their company first.' }, 409);
    // The record stays in people and is only marked. From now on listed leaves it out, so the next
    // request for this id gets 404.
    person.standing = 'deleted';
    world.tokens.closeSessionsOf(person.id);
    world.master.noteDeletion(person, me);
    return context.body(null, 204);
  });

export const users = new Hono<SignedInEnv>()
  .get('/', query(listQuery(10)), (context) => {
    const { world } = context.var;
    const wanted = context.req.valid('query');
    const found = listed(world).filter(({ name, email }) => matches(wanted.q, name, email));
    return context.json(pageOf(found.map(masterUser(world)), wanted));
  })
  .route('/:id', oneUser);

/** All but the deleted ones, the latest first. */
export const listed = ({ people }: World) =>
  people
    .filter(({ standing }) => standing !== 'deleted')
    .sort((one, other) => other.created_at.localeCompare(one.created_at));

/**
 * Takes the world first so that the result can be handed straight to map. Enabled is true for
 * 'active' alone.
 */
export const masterUser =
  (world: World) =>
  (person: Person): MasterUser => ({
    id: person.id,
    name: person.name,
    email: person.email,
    avatar_url: person.avatar_url,
    is_admin: person.is_admin,
    enabled: person.standing === 'active',
    company_id: person.company_id,
    is_company_manager: world.master.companyManagers.has(person.id),
    created_at: person.created_at,
  });
