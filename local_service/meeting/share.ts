import { type Context, Hono } from 'hono';
import { noBody } from '../contract.ts';
import { newSecret } from '../tokens.ts';
import { hostOnly, type MeetingEnv } from './access.ts';

/** The link for guests. It stays the same when it is closed and opened again. */
export const share = new Hono<MeetingEnv>()
  .use(hostOnly)
  .post('/', noBody, (context) => {
    const { meeting } = context.var;
    meeting.share_token ??= newSecret();
    return setShare(context, true);
  })
  .delete('/', (context) => setShare(context, false));

function setShare(context: Context<MeetingEnv>, isEnabled: boolean) {
  const { meeting } = context.var;
  meeting.share_enabled = isEnabled;
  return context.json({ share_enabled: isEnabled, share_token: meeting.share_token ?? null });
}
