import type { Clock } from '../../foundation/clock';
import { type LiveSegment, readFinalSegments } from '../liveSegment';
import { PartialExpiry } from '../PartialExpiry';
import type { ServerMessage } from '../serverMessage';
import {
  emptyTranscript,
  hearMessage,
  type LiveTranscript,
  type TranscriptEffect,
} from './transcript';

type TranscriptKeeperOptions = {
  clock: Clock;
  onChange: () => void;
  isEcho: (text: string, flagged: boolean) => boolean;
};

/** The transcript over time. */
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

  /** All finals of the meeting so far, as a new connection begins with them. */
  replaceFinals(list: unknown): void {
    const { segments: current, echoIds: without } = this.#transcript;
    this.change({
      segments: readFinalSegments(list, { current, without }),
      partialSegments: emptyTranscript.partialSegments,
    });
  }

  /** Adds what only the server's store still knows; it names its pieces in its own way. */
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
