import type { Clock } from '../../foundation/clock';
import { type LiveSegment, readFinalSegments } from '../liveSegment';
import { PartialExpiry } from '../PartialExpiry';
import type { ServerMessage } from '../serverMessage';
import {
  emptyTranscript,
  hearMessage,
  type LiveTranscript,
  type TranscriptEffect,
} from './hearMessage';

type TranscriptKeeperOptions = {
  clock: Clock;
  onChange: () => void;
  isEcho: (text: string, flagged: boolean) => boolean;
};

/**
 * Keeps the transcript of a running meeting, and drops sentences that the server forgot to finish.
 */
export class TranscriptKeeper {
  readonly #options: TranscriptKeeperOptions;
  #transcript = emptyTranscript;
  readonly #expiry: PartialExpiry;

  constructor(options: TranscriptKeeperOptions) {
    this.#options = options;
    this.#expiry = new PartialExpiry(options.clock, () =>
      this.change({ partialSegments: emptyTranscript.partialSegments }),
    );
  }

  get current(): LiveTranscript {
    return this.#transcript;
  }

  change(change: Partial<LiveTranscript>): void {
    this.#transcript = { ...this.#transcript, ...change };
    this.#expiry.follow(this.#transcript.partialSegments);
    this.#options.onChange();
  }

  /** Takes the list of all finished sentences, with which each new connection begins. */
  replaceFinals(list: unknown): void {
    const { segments: current, echoIds: without } = this.#transcript;
    this.change({
      segments: readFinalSegments(list, { current, without }),
      partialSegments: emptyTranscript.partialSegments,
    });
  }

  /**
   * Adds sentences that this page has missed, from the server's store. That gives them other ids,
   * so they are told apart by their times.
   */
  fillGaps(stored: unknown): void {
    const { segments } = this.#transcript;
    const placeOf = ({ start, end }: LiveSegment) => `${start.toFixed(1)}-${end.toFixed(1)}`;
    const held = new Set(segments.map(placeOf));
    const missed = readFinalSegments(stored).filter((segment) => !held.has(placeOf(segment)));
    if (missed.length === 0) return;
    const all = [...segments, ...missed];
    this.change({ segments: all.toSorted((one, other) => one.start - other.start) });
  }

  hear(message: ServerMessage): readonly TranscriptEffect[] {
    const { transcript, effects } = hearMessage(this.#transcript, message, {
      isEcho: ({ text }, flagged) => this.#options.isEcho(text, flagged),
    });
    if (transcript !== this.#transcript) this.change(transcript);
    return effects;
  }

  dispose(): void {
    this.#expiry.dispose();
  }
}
