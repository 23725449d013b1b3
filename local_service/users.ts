/*
 * Lets a signed-in person look up others in the same world: by search text, by a list of ids, or
 * one at a time with their company. Results pass through `summaryOf`, so that the other fields of
 * a stored person stay behind.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { MemberProfile, UserSummary } from '../src/foundation/records/account.ts';
import { foldSearchText } from '../src/foundation/text/foldSearchText.ts';
import { jsonBody, noQuery, query, type SignedInEnv, signedIn, trimmedText } from './contract.ts';
import type { Person } from './records.ts';

const MOST_RESULTS = 20;

export const users = new Hono<SignedInEnv>()
  .use(signedIn)
  .get(
    '/search',
    query(z.strictObject({ q: trimmedText, project_id: z.string().optional() })),
    (context) => {
      const { world, me } = context.var;
      const wanted = foldSearchText(context.req.valid('query').q);
      // Both sides are folded the same way before they are compared. Name and email form one text,
      // so a match may run from the end of one into the start of the other.
      const found = world.people.filter(
        (person) =>
          person.standing === 'active' &&
          person.id !== me.id &&
          foldSearchText(`${person.name} ${person.email}`).includes(wanted),
      );
      return context.json(found.slice(0, MOST_RESULTS).map(summaryOf));
    },
  )
  .post('/resolve', jsonBody(z.strictObject({ ids: z.array(z.string()).min(1) })), (context) => {
    const { ids } = context.req.valid('json');
    // Follows the order of the world's people, not that of the ids. Unknown ids are left out, and
    // a repeated id gives one result.
    return context.json(
      context.var.world.people.filter(({ id }) => ids.includes(id)).map(summaryOf),
    );
  })
  .get('/:id/profile', noQuery, (context) => {
    const { people, master } = context.var.world;
    const person = people.find(({ id }) => id === context.req.param('id'));
    if (!person) return context.json({ detail: 'user_not_found' }, 404);
    const company_name = master.companies.find(({ id }) => id === person.company_id)?.name;
    return context.json({ ...summaryOf(person), company_name } satisfies MemberProfile);
  });

const summaryOf = ({ id, name, email, avatar_url }: Person): UserSummary => ({
  id,
  name,
  email,
  avatar_url,
});
