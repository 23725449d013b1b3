import { Hono } from 'hono';
import { z } from 'zod';
import { foldSearchText } from '../../src/foundation/text/foldSearchText.ts';
import { query, trimmedText } from '../contract.ts';
import type { HistoryEntry } from '../records.ts';
import type { ProjectEnv } from './access.ts';

export const historyQuery = z.strictObject({
  page: z.coerce.number().int().min(1),
  page_size: z.coerce.number().int().min(1).max(100),
  q: trimmedText.optional(),
});

export const history = new Hono<ProjectEnv>().get('/', query(historyQuery), (context) =>
  context.json(historyPage(context.var.project.history, context.req.valid('query'))),
);

/** One page of the entries that a search finds; all of them without one. */
export function historyPage(
  entries: HistoryEntry[],
  { page: wantedPage, page_size: size, q = '' }: z.infer<typeof historyQuery>,
) {
  const wanted = foldSearchText(q);
  const found = entries.filter((entry) => wordsOf(entry).includes(wanted));
  // A page that is no more, say after entries went, is answered with the last one.
  const page = Math.min(wantedPage, Math.max(1, Math.ceil(found.length / size)));
  const items = found.slice((page - 1) * size, page * size);
  return { items, total: found.length, page };
}

/** What an entry can be found by: action, type, actor and every name in it. */
const wordsOf = ({ key, entity_type, title, body, actor_name, data }: HistoryEntry) =>
  foldSearchText(
    [key?.replaceAll('_', ' '), entity_type, title, body, actor_name, ...textsIn(data)].join(' '),
  );

function textsIn(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  return value instanceof Object ? Object.values(value).flatMap(textsIn) : [];
}
