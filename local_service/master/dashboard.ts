/*
 * Sums up people, projects and recent events for the administrators. Whoever isn't pending counts
 * as enabled: 10 listed people with 3 pending give 7.
 */
import { Hono } from 'hono';
import type { MasterDashboardSummary } from '../../src/foundation/records/master.ts';
import { query, type SignedInEnv } from '../contract.ts';
import { listQuery, pageOf } from './paging.ts';
import { listed, masterUser } from './users.ts';

export const dashboard = new Hono<SignedInEnv>().get(
  '/',
  query(listQuery(8).omit({ q: true })),
  (context) => {
    const { world } = context.var;
    const people = listed(world);
    // This list goes out whole. The page and page_size of the query apply to the log alone.
    const waiting = people.filter(({ standing }) => standing === 'pending');
    const summary: MasterDashboardSummary = {
      stats: {
        users_total: people.length,
        users_pending_activation: waiting.length,
        users_enabled: people.length - waiting.length,
        projects_total: world.projects.length,
      },
      pending_users: waiting.map(masterUser(world)),
      history: pageOf(world.master.log, context.req.valid('query')),
    };
    return context.json(summary);
  },
);
