import { Hono } from 'hono';
import type { ServiceEnv } from '../../contract.ts';
import { drawPage, drawPicture } from './drawScreen.ts';

/** The screens of designs by their addresses, which browsers load without a token. */
export const designAssets = new Hono<ServiceEnv>().get('/:designId/:file', (context) => {
  const design = context.var.world.projects
    .flatMap(({ designs }) => designs)
    .find(({ id }) => id === context.req.param('designId'));
  const [screenId, kind] = context.req.param('file').split('.');
  const screen = design?.screens.find(({ id }) => id === screenId);
  if (!design || !screen) return context.notFound();
  if (kind === 'svg')
    return context.body(drawPicture(design, screen), 200, { 'content-type': 'image/svg+xml' });
  // Opened by itself, a generated page must not run scripts in the app's name.
  return context.html(drawPage(design, screen), 200, { 'content-security-policy': 'sandbox' });
});
