/*
 * Lets tests read which texts were spoken or previewed, and queue faults for the texts to come.
 */
import { Hono } from 'hono';
import { jsonBody, type ServiceEnv } from '../contract.ts';
import { speechFault } from './speechStream.ts';

/** What tests ask of the read-aloud service. */
export const readAloudControl = new Hono<ServiceEnv>()
  .get('/', (context) => {
    const { spoken, previewed } = context.var.world.readAloud;
    return context.json({ spoken, previewed });
  })
  .post('/next-text', jsonBody(speechFault), (context) => {
    // Each call adds one fault for one later text; several calls line up behind each other.
    context.var.world.readAloud.faults.push(context.req.valid('json'));
    return context.json({});
  });
