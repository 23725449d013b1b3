/*
 * Hands out a finished design: the page of one screen as JSON, or all screens as a zip. A
 * middleware runs before both routes, finds the design among all projects, checks the caller and
 * leaves the design in the context. The handlers look nothing up again, and draw afresh for each
 * request.
 */
import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z } from 'zod';
import { noQuery, query, type SignedInEnv } from '../../contract.ts';
import { roleIn } from '../../project/access.ts';
import { zip } from '../../seed/holdings/zip.ts';
import { designRecord } from './designRecord.ts';
import { drawPage, drawPicture } from './drawScreen.ts';
import type { StoredDesign } from './StoredDesign.ts';

type DesignEnv = { Variables: SignedInEnv['Variables'] & { design: StoredDesign } };

const inDesign = createMiddleware<DesignEnv>(async (context, next) => {
  const { world, me } = context.var;
  const isMeant = ({ id }: StoredDesign) => id === context.req.param('designId');
  const project = world.projects.find(({ designs }) => designs.some(isMeant));
  const design = project?.designs.find(isMeant);
  if (!project || !design)
    return context.json({ detail: 'This design does not exist any more.' }, 404);
  if (!roleIn(project, me))
    return context.json({ detail: 'You are not a member of this project.' }, 403);
  // Asked through the record, not from the stored field, because making the record also ends a
  // drawing whose time is up. A failed design gets the 409 too.
  if (designRecord(design, world).status !== 'done')
    return context.json({ detail: 'This design is not ready yet.' }, 409);
  context.set('design', design);
  return next();
});

export const oneDesign = new Hono<DesignEnv>()
  .use('/:designId/*', inDesign)
  .get(
    '/:designId/html',
    query(z.strictObject({ screen_id: z.string().min(1).optional() })),
    (context) => {
      const { design } = context.var;
      const { screen_id: screenId } = context.req.valid('query');
      // Without an id, the first screen that still has a page is taken. A screen asked for by id
      // may have none, hence the second check below.
      const screen = screenId
        ? design.screens.find(({ id }) => id === screenId)
        : design.screens.find(({ hasNoPage }) => !hasNoPage);
      if (!screen || screen.hasNoPage)
        return context.json({ detail: 'This screen has no page.' }, 404);
      return context.json({ html: drawPage(design, screen) });
    },
  )
  .get('/:designId/download', noQuery, (context) => {
    const { design } = context.var;
    // Names come from the screen ids, which must differ within a design: of two equal names, only
    // the later file would be left in the object.
    const files = design.screens.flatMap((screen) => [
      [`${screen.id}.html`, drawPage(design, screen)],
      [`${screen.id}.svg`, drawPicture(design, screen)],
    ]);
    return context.body(zip(Object.fromEntries(files)), 200, { 'content-type': 'application/zip' });
  });
