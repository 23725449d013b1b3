/*
 * Serves one deck: reading it, saving edits, adding and removing slides, and sharing. A middleware
 * runs first, and the handlers change the deck that they find in the context in place. Editing,
 * adding and removing slides and sharing need a manager, while saving the design alone does not.
 * Changes to slides or design answer with the deck's bundle, and sharing with the share fields
 * alone.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import type { DesignConfig, Slide } from '../../src/foundation/records/presentation.ts';
import { breach, jsonBody, noBody, noQuery, trimmedText } from '../contract.ts';
import { serverTime } from '../serverTime.ts';
import { newSecret } from '../tokens.ts';
import { type DeckEnv, inDeck, managersOnly } from './access.ts';
import { deckBundle, deckRecord } from './deckRecord.ts';
import { newSlide } from './newSlide.ts';
import { deckEdits, designConfig, newSlideOrder } from './slideContract.ts';
import { replaceSlides } from './slideOrder.ts';
import { slidePictures } from './slidePictures.ts';

export const oneDeck = new Hono<DeckEnv>()
  .use(inDeck)
  .get('/bundle', noQuery, (context) => context.json(deckBundle(context.var.deck)))

  .patch('/editor', managersOnly, jsonBody(deckEdits), (context) => {
    const { deck } = context.var;
    const { design_config, slides } = context.req.valid('json');
    const places = (list: { index: number }[]) => list.map(({ index }) => index).join();
    // The same slides in the same order, or nothing is saved: the merge below pairs them by place,
    // so a shifted list would put texts on the wrong slides.
    if (places(slides) !== places(deck.slides))
      return breach(context, 'body.slides: Expected the slides that the deck has');
    // Layout and icon are the server's own, and stay.
    deck.slides = deck.slides.map((slide, place): Slide => ({ ...slide, ...slides[place] }));
    return saveDesign(context, design_config);
  })

  .patch('/design', jsonBody(z.strictObject({ design_config: designConfig })), (context) =>
    saveDesign(context, context.req.valid('json').design_config),
  )

  .post('/slides', managersOnly, jsonBody(newSlideOrder), (context) => {
    const { deck } = context.var;
    const { after_index, ...fields } = context.req.valid('json');
    // The index is looked up, not used as a place, since numbers may have gaps. With slides 3 and
    // 4, after 3 gives place 1; an unknown index gives -1 + 1 = 0.
    const place = deck.slides.findIndex(({ index }) => index === after_index) + 1;
    if (place === 0) return context.json({ detail: 'This slide does not exist any more.' }, 404);
    replaceSlides(deck, deck.slides.toSpliced(place, 0, newSlide(deck, fields)));
    return context.json(
      { ...deckBundle(deck), slide_count: deck.slides.length, inserted_slide_index: place + 1 },
      201,
    );
  })

  .delete('/slides/:index{[0-9]+}', managersOnly, noBody, (context) => {
    const { deck } = context.var;
    const index = Number(context.req.param('index'));
    const rest = deck.slides.filter((slide) => slide.index !== index);
    // Nothing was filtered out, so no slide has this index. Checked first, so that a wrong index
    // gets 404 even in a deck of one slide.
    if (rest.length === deck.slides.length)
      return context.json({ detail: 'This slide does not exist any more.' }, 404);
    if (rest.length === 0)
      return context.json({ detail: 'A presentation keeps at least one slide.' }, 409);
    replaceSlides(deck, rest);
    return context.json({ ...deckBundle(deck), slide_count: deck.slides.length });
  })

  .route('/slides/:index{[0-9]+}', slidePictures)

  .post(
    '/share',
    managersOnly,
    jsonBody(z.strictObject({ password: trimmedText.nullable() })),
    (context) => {
      const { deck } = context.var;
      // A token once made is kept, so the link stays the same when sharing is turned off and on
      // again.
      deck.share_token ??= newSecret();
      return setShare(context, true, context.req.valid('json').password);
    },
  )
  .delete('/share', managersOnly, noBody, (context) => setShare(context, false, null));

/**
 * Replaces the whole design, not only the keys that differ. The editor route sets the slides
 * before it calls this, so both changes come back in one bundle.
 */
function saveDesign(context: Context<DeckEnv>, design: z.infer<typeof designConfig>) {
  const { deck } = context.var;
  deck.design_config = design as DesignConfig; // the schema allows `undefined` where the record has no key
  deck.updated_at = serverTime();
  return context.json(deckBundle(deck));
}

/**
 * Each call sets the password anew, so sharing again with null takes an old one away. The token
 * isn't touched, not even when sharing ends.
 */
function setShare(context: Context<DeckEnv>, isEnabled: boolean, password: string | null) {
  const { deck, world } = context.var;
  deck.share_enabled = isEnabled;
  deck.sharePassword = password;
  const { share_enabled, share_token, share_password_enabled } = deckRecord(deck, world);
  return context.json({ share_enabled, share_token, share_password_enabled });
}
