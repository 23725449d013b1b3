/*
 * Merges the histories of the projects in which the visitor has a role, sorts them newest first
 * and returns the requested page.
 */
import { Hono } from 'hono';
import { query, type SignedInEnv, signedIn } from './contract.ts';
import { roleIn } from './project/access.ts';
import { historyPage, historyQuery } from './project/history.ts';

/** What happened in all projects that the visitor belongs to. */
export const history = new Hono<SignedInEnv>()
  .use(signedIn)
  .get('/', query(historyQuery), (context) => {
    const { world, me } = context.var;
    // filter and flatMap build new arrays, so sorting doesn't disturb the projects' own histories.
    const entries = world.projects
      .filter((project) => roleIn(project, me))
      .flatMap((project) => project.history)
      .sort((first, second) => (first.created_at < second.created_at ? 1 : -1));
    return context.json(historyPage(entries, context.req.valid('query')));
  });
