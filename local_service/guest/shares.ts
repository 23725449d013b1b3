/*
 * Serves the HTTP side of a shared meeting: looking at it, joining, reading the summary and asking
 * questions. inShare resolves the token and guest key and puts the share into the context, where
 * acceptedOnly and the handlers pick it up. Joining hands out the guest key that the summary, chat
 * and translation settings then demand. The translation settings sit in a router of their own
 * behind the same two checks.
 */
import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { z } from 'zod';
import { bearerToken } from '../accounts.ts';
import { breach, jsonBody, noQuery, query, type ServiceEnv, trimmedText } from '../contract.ts';
import { answerQuestion, question } from '../meeting/chat.ts';
import { translateText } from './phrases.ts';
import {
  findShare,
  roomOf,
  type Share,
  sharedRecording,
  translationAccess,
} from './sharedMeeting.ts';

/**
 * The share is set by inShare, so a route that reads it has to run behind that middleware.
 */
type ShareEnv = { Variables: ServiceEnv['Variables'] & { share: Share } };

const guestKey = z.string().min(1);
const ofGuest = query(z.strictObject({ guest_key: guestKey }));

/**
 * Reads the key straight from the query, before the routes validate it. A missing or unknown key
 * is no failure here and leaves the guest null.
 */
const inShare = createMiddleware<ShareEnv>(async (context, next) => {
  const token = context.req.param('token') ?? '';
  const share = findShare(context.var.world, token, context.req.query('guest_key'));
  if (!share) return context.json({ detail: 'This meeting is not shared any more.' }, 404);
  context.set('share', share);
  return next();
});

/**
 * Needs inShare before it. A stranger and a guest who still waits get the same 403, since neither
 * has the status "accepted".
 */
const acceptedOnly = createMiddleware<ShareEnv>(async (context, next) => {
  if (context.var.share.guest?.status === 'accepted') return next();
  return context.json({ detail: 'The host has not let you in.' }, 403);
});

/** What the backend answers to visitors with a meeting's link, signed in or not. */
export const shares = new Hono<ShareEnv>()
  .use('/:token/*', inShare)
  .get('/:token', inShare, query(z.strictObject({ guest_key: guestKey.optional() })), (context) =>
    context.json(sharedRecording(context.var.share)),
  )

  .post(
    '/:token/join',
    noQuery,
    jsonBody(z.strictObject({ display_name: trimmedText })),
    (context) => {
      const { world, share } = context.var;
      const { display_name: name } = context.req.valid('json');
      // Joining doesn't open a line, so the participant starts as disconnected; the WebSocket line
      // sets connected once the guest follows the meeting.
      const participant = roomOf(world, share).room.admit(name, { connected: false });
      // Tied to this meeting and participant, the same pair by which findShare later recognises
      // the guest.
      const key = world.guests.newKey(share.meeting.id, participant.id);
      return context.json({ guest_key: key, participant });
    },
  )

  .get(
    '/:token/summary',
    query(z.strictObject({ guest_key: guestKey, language: z.string().min(2).optional() })),
    acceptedOnly,
    (context) => {
      const { meeting } = context.var.share;
      const { language } = context.req.valid('query');
      // A meeting without a summary answers with an empty text, not with an error.
      const text = meeting.meeting_summary ?? '';
      // With language=de the text is translated and labelled "de". Without it the stored text goes
      // out with its stored language, or null when none is known.
      return context.json({
        text: language ? translateText(text, language) : text,
        language: language ?? meeting.meeting_summary_language ?? null,
      });
    },
  )

  .post('/:token/chat', ofGuest, acceptedOnly, jsonBody(question), async (context) => {
    const { world, share } = context.var;
    return context.json(await answerQuestion(world, share, context.req.valid('json').message));
  });

/** The speech server's own part. */
export const shareTranslation = new Hono<ShareEnv>().get(
  '/:token/translation-config',
  inShare,
  ofGuest,
  acceptedOnly,
  (context) => {
    // A guest is identified by the key in the query, so a bearer token on top of it counts as a
    // breach.
    if (bearerToken(context)) return breach(context, 'Expected no bearer');
    // The origin comes from the request's own address, so the api_url points back to the host that
    // was asked.
    return context.json(translationAccess(context.var.world, new URL(context.req.url).origin));
  },
);
