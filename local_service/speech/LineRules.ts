import type { ClientMessage } from './clientMessages.ts';
import { PingRhythm } from './PingRhythm.ts';

/** 60 ms of sound. */
const frameBytes = 1920;
/** What was on its way when the provider left may still arrive. */
const onItsWayMs = 1000;

/** The rest of the sound, of whatever length, leaves before what follows is different. */
const restLeavesBefore = ['pause', 'audio_source_changed', 'reconfigure', 'stop'];

/** A breach, unless one of these messages comes next. */
type Doubt = { breach: string; unlessBefore: readonly string[] };

/** What a client may send at this moment of one connection. Each check tells the breach, or null. */
export class LineRules {
  #isReady = false;
  #pings = new PingRhythm();
  #isPaused = false;
  #isStopped = false;
  #providerLeftAt: number | null = null;
  /** The first sound after the provider's return holds all that waited for it. */
  #isCatchUpDue = false;
  /** What was wrong with the last sound. */
  #doubt: Doubt | null = null;
  #frames = 0;
  #bytes = 0;

  ready() {
    this.#isReady = true;
    this.#pings = new PingRhythm();
  }

  provider({ isAway }: { isAway: boolean }) {
    this.#providerLeftAt = isAway ? Date.now() : null;
    this.#isCatchUpDue = !isAway;
  }

  checkSound(byteCount: number): string | null {
    this.#frames += 1;
    this.#bytes += byteCount;
    const isCatchUp = this.#isCatchUpDue;
    this.#isCatchUpDue = false;
    if (!this.#isReady) return 'Sound before "ready"';
    if (this.#isStopped) return 'Sound after "stop"';
    if (byteCount === 0 || byteCount % 2 !== 0) return `Half a sample: ${byteCount} bytes`;
    const before = this.#doubt;
    this.#doubt = this.#doubtOf(byteCount, isCatchUp);
    return before?.breach ?? null;
  }

  #doubtOf(byteCount: number, isCatchUp: boolean): Doubt | null {
    const isAway = this.#providerLeftAt !== null && Date.now() - this.#providerLeftAt > onItsWayMs;
    // Whoever ends the meeting can't wait for ever.
    if (isAway) return { breach: 'Sound while the provider is away', unlessBefore: ['stop'] };
    if (this.#isPaused) return { breach: 'Sound while paused', unlessBefore: ['stop'] };
    if (byteCount === frameBytes || isCatchUp) return null;
    const breach = `A frame of ${byteCount} bytes in the middle of the sound`;
    return { breach, unlessBefore: restLeavesBefore };
  }

  checkMessage(message: ClientMessage): string | null {
    if (!this.#isReady) return `"${message.type}" before "ready"`;
    return this.#checkPlace(message) ?? this.#checkContent(message);
  }

  #checkPlace({ type }: ClientMessage): string | null {
    // The end may be asked for again when it was not confirmed.
    if (this.#isStopped && type !== 'stop' && type !== 'audio_stats')
      return `"${type}" after "stop"`;
    if (type === 'audio_stats') return null;
    const doubt = this.#doubt;
    this.#doubt = null;
    return doubt && !doubt.unlessBefore.includes(type) ? doubt.breach : null;
  }

  #checkContent(message: ClientMessage): string | null {
    if (message.type === 'pause') this.#isPaused = true;
    if (message.type === 'resume') this.#isPaused = false;
    if (message.type === 'stop') this.#isStopped = true;
    if (message.type === 'ping') return this.#pings.check();
    if (message.type !== 'audio_stats') return null;
    if (this.#frames === 0) return '"audio_stats" before any sound';
    const isRight = message.frames === this.#frames && message.bytes === this.#bytes;
    const sent = `${message.frames} frames, ${message.bytes} bytes`;
    return isRight ? null : `"audio_stats" of ${sent}; arrived ${this.#frames}, ${this.#bytes}`;
  }
}
