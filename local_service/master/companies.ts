/*
 * Lists, creates, changes and deletes companies, and draws up their monthly invoices. Routes below
 * /:id first pass namedCompany, which puts the stored company itself into the context, so a change
 * or deletion acts on the desk's own entry. The numbers of users and managers are counted anew for
 * each listing instead of being stored.
 */
import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z } from 'zod';
import type { Company } from '../../src/foundation/records/master.ts';
import { jsonBody, noBody, query, type SignedInEnv, trimmedText } from '../contract.ts';
import { serverTime } from '../serverTime.ts';
import { invoiceOf } from './invoice.ts';
import type { MasterDesk } from './MasterDesk.ts';
import { listQuery, matches, pageOf } from './paging.ts';
import { listed } from './users.ts';

type StoredCompany = MasterDesk['companies'][number];
type CompanyEnv = { Variables: SignedInEnv['Variables'] & { company: StoredCompany } };

const companyFields = z.strictObject({ name: trimmedText, description: trimmedText.nullable() });
/**
 * invoiceOf compares the month as the beginning of a timestamp, so the two digits matter: 2024-07
 * passes, 2024-7 and 2024-13 don't.
 */
const month = z.string().regex(/^\d{4}-(0[1-9]|1[0-2])$/, 'Expected YYYY-MM');

/**
 * The id comes from the path under which oneCompany is mounted at the end. The handlers behind it
 * can rely on a company that exists.
 */
const namedCompany = createMiddleware<CompanyEnv>(async (context, next) => {
  const { companies: all } = context.var.world.master;
  const company = all.find(({ id }) => id === context.req.param('id'));
  if (!company) return context.json({ detail: 'This company was deleted in the meantime.' }, 404);
  context.set('company', company);
  return next();
});

const oneCompany = new Hono<CompanyEnv>()
  .use(namedCompany)
  .patch('/', jsonBody(companyFields), (context) => {
    // The schema demands both fields, so each change replaces name and description together. To
    // clear the description, null has to be sent.
    Object.assign(context.var.company, context.req.valid('json'));
    return context.json({});
  })
  .delete('/', noBody, (context) => {
    const { world, company } = context.var;
    // People refer to their company by id, so deleting one that still has users would leave them
    // pointing at nothing.
    if (world.people.some(({ company_id: id }) => id === company.id))
      return context.json({ detail: 'This company still has users.' }, 409);
    world.master.companies.splice(world.master.companies.indexOf(company), 1);
    return context.body(null, 204);
  })
  .get('/invoice', query(z.strictObject({ month })), (context) =>
    context.json(
      invoiceOf(context.var.world, context.var.company, context.req.valid('query').month),
    ),
  );

export const companies = new Hono<SignedInEnv>()
  .get('/', query(listQuery(10, 200)), (context) => {
    const { world } = context.var;
    const wanted = context.req.valid('query');
    const people = listed(world);
    // Counting comes after the search but before paging, so it runs for each match, not just for
    // those on the page.
    const found = world.master.companies
      .filter(({ name, description }) => matches(wanted.q, name, description))
      .map((company): Company => {
        // Managers are looked for among the company's own users. With three users of whom one is
        // in companyManagers, the counts are 3 and 1.
        const users = people.filter(({ company_id: id }) => id === company.id);
        const managers = users.filter(({ id }) => world.master.companyManagers.has(id));
        return { ...company, users_count: users.length, managers_count: managers.length };
      });
    return context.json(pageOf(found, wanted));
  })
  .post('/', jsonBody(companyFields), (context) => {
    const { companies: all } = context.var.world.master;
    const fields = context.req.valid('json');
    // Compares exactly, so "North" and "north" count as different names.
    if (all.some(({ name }) => name === fields.name))
      return context.json({ detail: 'There is a company of this name already.' }, 409);
    // Put at the front to keep the list latest first. The answer carries no id, so a client learns
    // it from the next listing.
    all.unshift({ ...fields, id: randomUUID(), created_at: serverTime() });
    return context.json({}, 201);
  })
  .route('/:id', oneCompany);
