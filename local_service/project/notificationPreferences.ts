import { Hono } from 'hono';
import { z } from 'zod';
import { jsonBody, noQuery } from '../contract.ts';
import type { ProjectEnv } from './access.ts';

/** What a phone keeps quiet about until it is told otherwise. */
const noMutes = { meetings_muted: false, schedule_muted: false, quiet_from: '22:00' };

const wholeRecord = z.strictObject({
  meetings_muted: z.boolean(),
  schedule_muted: z.boolean(),
  // No client knows this one; each has to send it back as it came.
  quiet_from: z.string(),
});

export const notificationPreferences = new Hono<ProjectEnv>()
  .get('/', noQuery, (context) => {
    const { project, me } = context.var;
    return context.json(project.mutes[me.id] ?? noMutes);
  })
  .patch('/', jsonBody(wholeRecord), (context) => {
    const { project, me } = context.var;
    project.mutes[me.id] = context.req.valid('json');
    return context.json(project.mutes[me.id]);
  });
