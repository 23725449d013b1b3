import { randomBytes } from 'node:crypto';

const ACCESS_TOKEN_LIFE_MS = 15 * 60 * 1000;

type AccessToken = { sessionId: string; expiresAt: number; number: number };

export const newSecret = () => randomBytes(24).toString('base64url');

/** The open sessions of one world. A refresh token lasts as long as its session, an access token 15 minutes. */
export class Tokens {
  /** Takes each refresh token only once, and hands out the next one with each renewal. */
  replacesRefreshTokens = false;
  #personIds = new Map<string, string>();
  #accessTokens = new Map<string, AccessToken>();
  #refreshTokens = new Map<string, string>();
  #issued: string[] = [];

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
    if (!personId) return null;
    const nextRefreshToken = this.replacesRefreshTokens ? newSecret() : undefined;
    if (nextRefreshToken) {
      this.#refreshTokens.delete(refreshToken);
      this.#refreshTokens.set(nextRefreshToken, sessionId);
    }
    return { accessToken: this.#issue(sessionId), refreshToken: nextRefreshToken, personId };
  }

  personIdOf(accessToken: string) {
    const token = this.#accessTokens.get(accessToken);
    if (!token || token.expiresAt <= Date.now()) return null;
    return this.#personIds.get(token.sessionId) ?? null;
  }

  /** Grows with each access token, and so tells the newer of two; null when it is no longer good. */
  numberOf(accessToken: string) {
    return this.personIdOf(accessToken) ? this.#accessTokens.get(accessToken)!.number : null;
  }

  /** Whether the text holds any access token, be it old or new. */
  areIn(text: string) {
    return this.#issued.some((token) => text.includes(token));
  }

  closeSessionOf(accessToken: string) {
    const token = this.#accessTokens.get(accessToken);
    if (token) this.#personIds.delete(token.sessionId);
  }

  /** Signs the person out everywhere. */
  closeSessionsOf(personId: string) {
    for (const [sessionId, id] of this.#personIds)
      if (id === personId) this.#personIds.delete(sessionId);
  }

  expireAccessTokens() {
    this.#accessTokens.clear();
  }

  #issue(sessionId: string) {
    const accessToken = newSecret();
    this.#accessTokens.set(accessToken, {
      sessionId,
      expiresAt: Date.now() + ACCESS_TOKEN_LIFE_MS,
      number: this.#issued.push(accessToken),
    });
    return accessToken;
  }
}
