import { apiClient } from '../../foundation/api/apiClient';
import { httpStatus } from '../../foundation/api/failures';
import { type Clock, systemClock } from '../../foundation/clock';
import { buildQrLoginLink, qrLoginPollIntervalMs } from '../../foundation/navigation/qrLoginLink';
import { Store } from '../../foundation/stores/Store';

type QrLoginToken = { token: string; expires_in: number };

/** A device that has scanned the code and waits to be let in. */
export type QrLoginPendingRequest = { id: string; device: string; ip_address: string };

export type QrLoginDecision = 'approve' | 'reject';

export type QrApprovalState = {
  /** The address of the code's picture; it stays until the next one is drawn. */
  image: string | null;
  secondsLeft: number;
  /** Whether the last try to get a code failed. */
  hasFailed: boolean;
  request: QrLoginPendingRequest | null;
  /** How far the answer to `request` has come. */
  decision: 'open' | 'sending' | 'failed' | 'settled';
};

const atFirst: QrApprovalState = {
  image: null,
  secondsLeft: 0,
  hasFailed: false,
  request: null,
  decision: 'open',
};

/** Only one code is asked for at a time, so a request that never ends would be the last one. */
const requestTimeoutMs = 15_000;

const drawQrCode = async (text: string) =>
  (await import('../../foundation/qr/drawQrCode')).drawQrCode(text);

type Options = {
  api?: Pick<typeof apiClient, 'get' | 'post'>;
  draw?: (text: string) => Promise<string>;
  /** `now` is the device's date: unlike the monotonic time, it goes on while the device sleeps. */
  clock?: Clock & { now: () => number };
};

/**
 * The device that lets another one in: shows a code that renews itself, looks for the device that
 * scanned it, and sends the user's answer. Where to go after that is for the screen to say.
 */
export class QrApproval extends Store<QrApprovalState> {
  readonly #api: NonNullable<Options['api']>;
  readonly #draw: NonNullable<Options['draw']>;
  readonly #clock: NonNullable<Options['clock']>;
  /** From one opening of the screen to its close. */
  #visit = new AbortController();
  #isRequestingCode = false;
  /** Whichever comes first: the date can be set back, and then the code would outlive itself. */
  #expiresAt: { date: number; monotonicMs: number } | null = null;
  #settledId = '';
  #stopCountdown = () => {};
  #cancelPoll = () => {};

  constructor({
    api = apiClient,
    draw = drawQrCode,
    clock = { ...systemClock, now: () => Date.now() },
  }: Options = {}) {
    super(atFirst);
    this.#api = api;
    this.#draw = draw;
    this.#clock = clock;
  }

  /** Begins to show codes and to look for devices, until the returned function is called. */
  readonly open = (): (() => void) => {
    const visit = (this.#visit = new AbortController());
    this.#isRequestingCode = false;
    this.#expiresAt = null;
    this.set(atFirst);
    void this.#requestCode();
    this.#pollLater();
    return () => {
      visit.abort();
      this.#stopCountdown();
      this.#cancelPoll();
    };
  };

  readonly regenerate = (): void => {
    this.patch({ hasFailed: false });
    void this.#requestCode();
  };

  /** Answers the device that was on screen when the button was drawn. True once it is settled. */
  readonly decide = async (id: string, decision: QrLoginDecision): Promise<boolean> => {
    const { decision: progress } = this.getSnapshot();
    if (progress === 'sending' || progress === 'settled') return false;
    const { signal } = this.#visit;
    this.patch({ decision: 'sending' });
    try {
      const path = `/api/v1/auth/qr-login/${encodeURIComponent(id)}/${decision}`;
      await this.#api.post(path, undefined, { signal, timeout: requestTimeoutMs });
    } catch (failure) {
      if (signal.aborted) return false;
      // A refusal means that the request is gone; without one, the device may still be waiting.
      const status = httpStatus(failure);
      if (status === undefined || status >= 500) {
        this.patch({ decision: 'failed' });
        return false;
      }
    }
    if (signal.aborted) return false;
    this.#settledId = id;
    this.patch({ decision: 'settled' });
    return true;
  };

  async #requestCode() {
    if (this.#isRequestingCode) return;
    this.#isRequestingCode = true;
    const { signal } = this.#visit;
    try {
      const options = { signal, timeout: requestTimeoutMs };
      const path = '/api/v1/auth/qr-login/tokens';
      const { data } = await this.#api.post<QrLoginToken>(path, undefined, options);
      const lastsMs = data.expires_in * 1000;
      const { now, monotonicMs } = this.#clock;
      const expiresAt = { date: now() + lastsMs, monotonicMs: monotonicMs() + lastsMs };
      const image = await this.#draw(buildQrLoginLink(data.token));
      if (signal.aborted) return;
      this.#expiresAt = expiresAt;
      this.patch({ image, hasFailed: false });
    } catch {
      if (signal.aborted) return;
      this.patch({ hasFailed: true });
      this.#isRequestingCode = false;
      return;
    }
    this.#isRequestingCode = false;
    this.#countDown();
  }

  /** Runs while there is a code on screen; what ran out in the meantime is renewed at once. */
  #countDown() {
    this.#stopCountdown();
    const expiresAt = this.#expiresAt;
    if (!expiresAt || this.getSnapshot().request) return;
    const { now, monotonicMs } = this.#clock;
    const tick = () => {
      const leftMs = Math.min(expiresAt.date - now(), expiresAt.monotonicMs - monotonicMs());
      const secondsLeft = Math.max(0, Math.ceil(leftMs / 1000));
      this.patch({ secondsLeft });
      if (secondsLeft === 0) void this.#requestCode();
    };
    this.#stopCountdown = this.#clock.every(1000, tick);
    tick();
  }

  #pollLater() {
    this.#cancelPoll = this.#clock.after(qrLoginPollIntervalMs, () => void this.#poll());
  }

  async #poll() {
    const { signal } = this.#visit;
    try {
      const options = { signal, background: true };
      const path = '/api/v1/auth/qr-login/pending';
      const { data } = await this.#api.get<QrLoginPendingRequest[]>(path, options);
      if (!signal.aborted) this.#showRequest(data);
    } catch {
      // The next poll may do better.
    }
    if (!signal.aborted) this.#pollLater();
  }

  #showRequest(listed: readonly QrLoginPendingRequest[]) {
    const { request: shown, decision } = this.getSnapshot();
    // It leaves the list as soon as it is decided, and the answer to that is on its way.
    if (decision === 'sending') return;
    // A list that was made before the decision still holds it.
    const waiting = listed.filter(({ id }) => id !== this.#settledId);
    // Another device must not take the place of the one that is being read.
    if (shown && waiting.some(({ id }) => id === shown.id)) return;
    const request = waiting[0] ?? null;
    if (request === shown) return;
    this.patch({ request, decision: 'open' });
    this.#countDown();
  }
}
