/*
 * Stores a signed-in person's meeting style and dock layout on the person's own record. The
 * schemas check the body before a handler runs, so the handlers store it without looking at it
 * again. Changing the style answers with the whole account, changing the layout with an empty
 * object.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { accountOf } from './accountOf.ts';
import { jsonBody, type SignedInEnv, signedIn } from './contract.ts';

const filled = z.string().min(1);

/**
 * Nullable fields may be null but not missing. A font_size of 36 passes; 37 and 12.5 don't.
 */
const textStyle = z.strictObject({
  display: z.boolean(),
  background: z.boolean(),
  background_color: filled.nullable(),
  font_size: z.int().min(10).max(36).nullable(),
  color: filled.nullable(),
  bold: z.boolean(),
  italic: z.boolean(),
  font_family: filled.nullable(),
  line_height: z.number().min(1).max(2.5).nullable(),
});

const uiStyle = z.strictObject({
  font_size: z.number(),
  font_family: filled,
  transcript: textStyle,
  translation: textStyle,
});

/** The docking kit's own record, of which only the outline is known here. */
const dockLayout = z.strictObject({
  version: z.literal(1),
  layout: z.strictObject({
    global: z.looseObject({}),
    borders: z.array(z.looseObject({ type: z.literal('border') })),
    layout: z.looseObject({ type: z.literal('row') }),
    subLayouts: z.strictObject({}),
  }),
});

/** How a person likes to see meetings; it follows them to every device. */
export const displaySettings = new Hono<SignedInEnv>()
  .use(signedIn)
  .patch('/style', jsonBody(uiStyle), (context) => {
    const { me } = context.var;
    // Replaces the whole style and merges nothing: a body with only a transcript is refused.
    me.ui_style = context.req.valid('json');
    return context.json(accountOf(me));
  })
  .patch('/recording-layout', jsonBody(dockLayout), (context) => {
    context.var.me.recording_dock_layout = context.req.valid('json');
    return context.json({});
  });
