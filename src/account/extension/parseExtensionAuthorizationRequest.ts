import { extensionRedirectDomain } from '../../foundation/config';
import { parseUrl } from '../../foundation/parseUrl';

/** What the extension asks for, as the backend gets it. */
export type ExtensionAuthorizationRequest = {
  client_id: string;
  redirect_uri: string;
  code_challenge: string;
  code_challenge_method: string;
  state: string;
};

/** Whose redirect address it is; "" when it is none of an extension. */
function extensionIdOf(redirectUri: string): string {
  const address = parseUrl(redirectUri);
  if (!address) return '';
  const { protocol, hostname, port, username, password, pathname, search, hash } = address;
  const suffix = `.${extensionRedirectDomain}`;
  const isPlain = !username && !password && !port && !search && !hash;
  if (protocol !== 'https:' || pathname !== '/oauth2' || !isPlain) return '';
  const id = hostname.endsWith(suffix) ? hostname.slice(0, -suffix.length) : '';
  return /^[a-p]{32}$/.test(id) ? id : '';
}

/**
 * The request in the page's query, or null unless all of it is sound: the code must reach nobody but
 * the extension that asks.
 */
export function parseExtensionAuthorizationRequest(
  query: URLSearchParams,
): ExtensionAuthorizationRequest | null {
  const read = (key: string) => query.get(key) ?? '';
  const request = {
    client_id: read('client_id'),
    redirect_uri: read('redirect_uri'),
    code_challenge: read('code_challenge'),
    code_challenge_method: read('code_challenge_method'),
    state: read('state'),
  };
  const extensionId = extensionIdOf(request.redirect_uri);
  const isSound =
    extensionId !== '' &&
    request.client_id === `chrome-extension:${extensionId}` &&
    request.code_challenge_method === 'S256' &&
    request.code_challenge.length >= 43 &&
    request.state.length >= 16;
  return isSound ? request : null;
}

/** Where the browser goes when the user refuses. */
export function refusalAddress({ redirect_uri, state }: ExtensionAuthorizationRequest): string {
  const address = new URL(redirect_uri);
  address.searchParams.set('error', 'access_denied');
  address.searchParams.set('state', state);
  return address.href;
}
