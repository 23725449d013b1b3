import { randomUUID } from 'node:crypto';
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { formBody, noQuery } from '../contract.ts';
import { extensionOf } from '../project/files.ts';
import { drawing } from '../seed/holdings/drawing.ts';
import { type DeckEnv, managersOnly } from './access.ts';

const largestBytes = 10 * 1024 * 1024;

const types: Record<string, string> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  webp: 'image/webp',
  gif: 'image/gif',
};

/** One or the other, never both. */
const source = formBody(
  z.union([z.strictObject({ file: z.file() }), z.strictObject({ source_url: z.string().min(1) })]),
);

type Source = { file: File } | { source_url: string };

/**
 * Keeps pictures for slides; the deck itself changes only when the client saves it with their address.
 * A background is design, which every member may change.
 */
export const slidePictures = new Hono<DeckEnv>()
  .post('/background', noQuery, source, (context) =>
    keep(context, context.req.valid('form'), 'background_image_url'),
  )
  .post(
    '/elements/:element{type|title|subtitle|visual_title}/background',
    managersOnly,
    noQuery,
    source,
    (context) => keep(context, context.req.valid('form'), 'image_url'),
  )
  // An item is uploaded to before it is saved, so its place may lie beyond the stored ones.
  .post(
    '/items/:group{bullets|visual_items}/:place{[0-9]+}/images/:kind{content|item_background|title_background|content_background}',
    managersOnly,
    noQuery,
    source,
    (context) => keep(context, context.req.valid('form'), 'image_url'),
  );

async function keep(context: Context<DeckEnv>, sent: Source, field: string) {
  const { deck, world } = context.var;
  if (!deck.slides.some(({ index }) => index === Number(context.req.param('index'))))
    return context.json({ detail: 'This slide does not exist any more.' }, 404);
  const id = randomUUID();
  if ('source_url' in sent) {
    if (!/^https?:\/\/[^/\s]+/i.test(sent.source_url))
      return context.json({ detail: 'This is not the address of a picture.' }, 400);
    // Nothing is fetched: every address leads to a drawing of its own.
    world.pictures.set(id, { type: 'image/png', bytes: drawing(sent.source_url).buffer });
  } else {
    const { file } = sent;
    const type = file.type || types[extensionOf(file.name)] || '';
    if (!Object.values(types).includes(type))
      return context.json({ detail: 'Only PNG, JPEG, WebP and GIF pictures can be used.' }, 415);
    if (file.size > largestBytes)
      return context.json({ detail: 'The picture is larger than 10 MB.' }, 413);
    world.pictures.set(id, { type, bytes: await file.arrayBuffer() });
  }
  return context.json({ [field]: `/uploads/pictures/${id}` });
}
