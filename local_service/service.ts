/*
 * Joins the separate routers into one Hono app and settles for each request which world and which
 * visitor it belongs to. That step comes first because the later handlers read both from the
 * context. Requests under /api then pass the journal and the planted rules before they reach their
 * router. The order of registration matters, since Hono tries handlers in the order they were
 * added.
 */
import { Hono } from 'hono';
import { getCookie } from 'hono/cookie';
import { accounts, bearerToken } from './accounts.ts';
import type { ServiceEnv } from './contract.ts';
import { control } from './control.ts';
import { extensionOauth } from './extensionOauth.ts';
import { faq } from './faq.ts';
import { shares, shareTranslation } from './guest/shares.ts';
import { translation } from './guest/translation.ts';
import { history } from './history.ts';
import { keepJournal } from './journal.ts';
import { fileMeetings } from './meeting/fileMeetings.ts';
import { master } from './master/master.ts';
import { notifications } from './notifications.ts';
import { designAssets } from './presentations/designs/designAssets.ts';
import { deckPictures } from './presentations/deckPictures.ts';
import { presentations } from './presentations/presentations.ts';
import { projects } from './projects.ts';
import { qrLogins } from './qrLogins.ts';
import { readAloud, voiceSamples } from './readAloud/readAloud.ts';
import { recordings } from './recordings.ts';
import { obeyRules } from './obeyRules.ts';
import { drawPortrait } from './seed/portraits.ts';
import { users } from './users.ts';
import { worldKey, worldNamed } from './worlds.ts';

/** The stand-in for the backend: everything that the client calls, kept in memory. */
export const service = new Hono<ServiceEnv>()
  .use(async (context, next) => {
    // The header wins over the cookie. The cookie serves requests that cannot carry a header of
    // their own, such as a picture loaded by an img element.
    const world = worldNamed(context.req.header(worldKey) ?? getCookie(context, worldKey));
    // Tokens are looked up within the world, so the world has to be found first.
    const visitorId = world.tokens.personIdOf(bearerToken(context));
    context.set('world', world);
    // Null stands for a visitor without a valid token. The request goes on all the same, and
    // refusing it is left to the routes.
    context.set('visitor', world.people.find(({ id }) => id === visitorId) ?? null);
    await next();
  })
  .route('/__control', control)
  .use('/api/*', keepJournal, obeyRules)
  .route('/api/v1/auth/qr-login', qrLogins)
  .route('/api/v1/auth', accounts)
  .route('/api/v1/extension/oauth', extensionOauth)
  .route('/api/v1/users', users)
  .route('/api/v1/projects', projects)
  // Guests need no account, so they come before those who do.
  .route('/api/v1/recordings/share', shares)
  .route('/api/v1/recordings', recordings)
  .route('/api/v1/share', shareTranslation)
  .route('/api/sample/translation', translation)
  .route('/api/v1/presentations', presentations)
  .route('/api/v1/soniox-file-recordings', fileMeetings)
  .route('/api/v1/notifications', notifications)
  .route('/api/v1/master', master)
  .route('/api/v1/tts', voiceSamples)
  .route('/api/read-aloud', readAloud)
  .route('/api/v1/history', history)
  .route('/api/v1/faq', faq)
  .route('/uploads/decks', deckPictures)
  .route('/project-design-assets', designAssets)
  .get('/uploads/avatars/:file', (context) => {
    // Takes the path that portraitPath gives: aiko.svg becomes the id aiko.
    const portrait = drawPortrait(context.req.param('file').replace(/\.svg$/, ''));
    if (!portrait) return context.notFound();
    return context.body(portrait, 200, { 'content-type': 'image/svg+xml' });
  })
  .get('/uploads/pictures/:id', (context) => {
    // Pictures belong to a world, so a request that names another world gets 404 for the same id.
    const picture = context.var.world.pictures.get(context.req.param('id'));
    if (!picture) return context.notFound();
    // Opened by itself, an uploaded drawing must not run scripts in the app's name.
    const headers = { 'content-type': picture.type, 'content-security-policy': 'sandbox' };
    return context.body(picture.bytes, 200, headers);
  })
  .notFound((context) => {
    // Under /api the journal shows this as the reason for the breach; the client gets the plain
    // 404 body.
    context.set('breach', 'No such endpoint');
    return context.json({ detail: 'Not Found' }, 404);
  });
