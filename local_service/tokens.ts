import { randomBytes } from 'node:crypto';

const ACCESS_TOKEN_LIFE_MS = 15 * 60 * 1000;

type AccessToken = { sessionId: string; expiresAt: number };

const newSecret = () => randomBytes(24).toString('base64url');

/** The open sessions of one world. A refresh token lasts as long as its session, an access token 15 minutes. */
export class Tokens {
  #personIds = new Map<string, string>();
  #accessTokens = new Map<string, AccessToken>();
  #refreshTokens = new Map<string, string>();

  open(personId: string) {
    const sessionId = newSecret();
    const refreshToken = newSecret();
    this.#personIds.set(sessionId, personId);
    this.#refreshTokens.set(refreshToken, sessionId);
    return { accessToken: this.#issue(sessionId), refreshToken };
  }

  /** A new access token for the session, or null when the session is closed or unknown. */
  renew(refreshToken: string) {
    const sessionId = this.#refreshTokens.get(refreshToken);
    const personId = sessionId && this.#personIds.get(sessionId);
    return personId ? { accessToken: this.#issue(sessionId), personId } : null;
  }

  personIdOf(accessToken: string) {
    const token = this.#accessTokens.get(accessToken);
    if (!token || token.expiresAt <= Date.now()) return null;
    return this.#personIds.get(token.sessionId) ?? null;
  }

  closeSessionOf(accessToken: string) {
    const token = this.#accessTokens.get(accessToken);
    if (token) this.#personIds.delete(token.sessionId);
  }

  expireAccessTokens() {
    this.#accessTokens.clear();
  }

  #issue(sessionId: string) {
    const accessToken = newSecret();
    this.#accessTokens.set(accessToken, {
      sessionId,
      expiresAt: Date.now() + ACCESS_TOKEN_LIFE_MS,
    });
    return accessToken;
  }
}
