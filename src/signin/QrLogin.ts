import { apiClient } from '../foundation/api/apiClient';
import { httpStatus } from '../foundation/api/failures';
import { slowLimits } from '../foundation/api/timeLimits';
import { qrLoginPollIntervalMs } from '../foundation/navigation/qrLoginLink';
import type { SessionGrant } from '../foundation/records/account';
import { Store } from '../foundation/stores/Store';

/** `poll_secret` proves that the poller is the device that scanned the code. */
type QrLoginClaim = { request_id: string; poll_secret: string };

/** "approved", "rejected" and "expired" are final; with any other status the other device has yet to decide. */
type QrLoginPollResult = { status: string; auth?: SessionGrant | null };

type QrLoginFailureReason = 'invalid' | 'error' | 'rejected' | 'expired';

export type QrLoginState =
  | { phase: 'idle' }
  | { phase: 'waiting' }
  | { phase: 'failed'; reason: QrLoginFailureReason };

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/**
 * Signs this device in once the device whose code it scanned allows it. One attempt counts at a
 * time: what arrives for an earlier one, even an approval, changes nothing.
 */
export class QrLogin extends Store<QrLoginState> {
  #attempt = new AbortController();
  readonly #post: typeof apiClient.post;

  constructor(post = apiClient.post) {
    super({ phase: 'idle' });
    this.#post = post;
  }

  readonly start = async (
    token: string,
    onApproved: (grant: SessionGrant) => void,
  ): Promise<void> => {
    this.#attempt.abort();
    const { signal } = (this.#attempt = new AbortController());
    this.set({ phase: 'waiting' });
    const outcome = await this.#request(token, signal);
    if (signal.aborted) return;
    // Still "waiting" after an approval: the dialog stays until the app has moved on.
    if (typeof outcome === 'string') this.set({ phase: 'failed', reason: outcome });
    else {
      try {
        onApproved(outcome);
      } catch {
        this.set({ phase: 'failed', reason: 'error' });
      }
    }
  };

  readonly cancel = (): void => {
    this.#attempt.abort();
    this.set({ phase: 'idle' });
  };

  async #request(token: string, signal: AbortSignal): Promise<SessionGrant | QrLoginFailureReason> {
    const options = { ...slowLimits, signal };
    let claim: QrLoginClaim;
    try {
      const path = '/api/v1/auth/qr-login/claim';
      ({ data: claim } = await this.#post<QrLoginClaim>(path, { token }, options));
    } catch (failure) {
      return httpStatus(failure) === 400 ? 'invalid' : 'error';
    }
    try {
      return await this.#awaitDecision(claim, options);
    } catch {
      return 'error';
    }
  }

  async #awaitDecision(
    { request_id, poll_secret }: QrLoginClaim,
    options: { timeout: number; signal: AbortSignal },
  ) {
    const path = `/api/v1/auth/qr-login/${encodeURIComponent(request_id)}/poll`;
    for (;;) {
      await pause(qrLoginPollIntervalMs);
      options.signal.throwIfAborted();
      const { data } = await this.#post<QrLoginPollResult>(path, { poll_secret }, options);
      if (data.status === 'approved' && data.auth) return data.auth;
      if (data.status === 'rejected' || data.status === 'expired') return data.status;
    }
  }
}
