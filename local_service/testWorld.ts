/*
 * Gives a test its own world by sending a fresh random name in a header with each call. Requests
 * are handed straight to the service in the same process, with no port. The visiting helpers sign
 * in once, keep that token and put a common path before each request, while `control` posts to the
 * control routes without signing in.
 */
import { randomUUID } from 'node:crypto';
import type { SessionGrant } from '../src/foundation/records/account.ts';
import { samplePassword } from './seed/people.ts';
import { service } from './service.ts';

type Call = { token?: string; cookie?: string; body?: unknown };

/** The service as the tests of one new world call it. */
export function testWorld() {
  const name = randomUUID();

  function call(method: string, path: string, { token, cookie, body }: Call = {}) {
    const isForm = body instanceof FormData;
    // A form gets no content type here, because the request must add its own with the boundary
    // between the parts.
    const headers = {
      'velmio-world': name,
      ...(!isForm && { 'content-type': 'application/json' }),
      ...(token && { authorization: `Bearer ${token}` }),
      ...(cookie && { cookie }),
    };
    // Spreading `false` adds nothing, so a call without a body sends none, whereas null is sent as
    // JSON.
    const sent = body !== undefined && { body: isForm ? body : JSON.stringify(body) };
    return service.request(path, { method, headers, ...sent }, {});
  }

  async function signIn(email = 'tom@brandt.example') {
    const answer = await call('POST', '/api/v1/auth/login', {
      body: { email, password: samplePassword },
    });
    const grant = (await answer.json()) as SessionGrant;
    // Keeps the `name=value` part and drops attributes such as the path. Without a cookie it is
    // empty, and `call` then leaves the header out.
    const cookie = answer.headers.get('set-cookie')?.split(';')[0] ?? '';
    return { token: grant.access_token, refreshToken: grant.refresh_token, cookie };
  }

  /** Calls endpoints whose paths begin alike, as one person. */
  async function visitPath(base: string, email?: string) {
    const { token } = await signIn(email);
    const request = (method: string, path: string, body?: unknown) =>
      call(method, `${base}${path}`, { token, body });
    return {
      request,
      get: async <Answer>(path: string) => (await (await request('GET', path)).json()) as Answer,
    };
  }
  const visit = (project: string, email?: string) =>
    visitPath(`/api/v1/projects/${project}`, email);
  const visitMeeting = (meeting: string, email?: string) =>
    visitPath(`/api/v1/recordings/${meeting}`, email);

  const control = (path: string, body: unknown = {}) =>
    call('POST', `/__control/${path}`, { body });

  return { call, signIn, visit, visitMeeting, visitPath, control };
}
