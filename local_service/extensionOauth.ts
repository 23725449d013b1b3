/*
 * Hands the browser extension a redirect address that carries a fresh code and the state it sent.
 * Both routes need a signed-in visitor; the second also takes an email and password, and goes on
 * only if they belong to an active account.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import { checkCredentials } from './accounts.ts';
import { jsonBody, type ServiceEnv, signedIn } from './contract.ts';
import { newSecret } from './tokens.ts';

/**
 * A SHA-256 digest in unpadded base64url has 43 characters, hence the least length of the
 * challenge.
 */
const request = z.strictObject({
  client_id: z.string().startsWith('chrome-extension:'),
  redirect_uri: z.url({ protocol: /^https$/ }),
  code_challenge: z.string().min(43),
  code_challenge_method: z.literal('S256'),
  state: z.string().min(16),
});
const requestWithAccount = request.extend({
  email: z.string().min(1),
  password: z.string().min(1),
});

/** Where the browser's extension gets its code. Nothing here takes the code back for a token. */
function grant({ redirect_uri, state }: z.infer<typeof request>) {
  const address = new URL(redirect_uri);
  // Setting replaces a code or state already in the address and keeps its other parameters.
  address.searchParams.set('code', newSecret());
  address.searchParams.set('state', state);
  return { redirect_url: address.href };
}

export const extensionOauth = new Hono<ServiceEnv>()
  .post('/authorize', signedIn, jsonBody(request), (context) =>
    context.json(grant(context.req.valid('json'))),
  )

  .post('/authorize-account', signedIn, jsonBody(requestWithAccount), (context) => {
    const body = context.req.valid('json');
    const person = checkCredentials(context.var.world, body);
    // Not a 401: that would speak of the visitor's own session.
    if (person?.standing !== 'active')
      return context.json({ detail: 'Email hoặc mật khẩu không đúng.' }, 403);
    return context.json(grant(body));
  });
