import type { Clock } from '../../foundation/clock';
import { readFinalSegments } from '../liveSegment';
import type { ServerMessage } from '../serverMessage';
import {
  emptyTranscript,
  hearMessage,
  type LiveTranscript,
  type TranscriptEffect,
} from './transcript';

const partialLivesMs = 30_000;

type TranscriptKeeperOptions = {
  clock: Clock;
  onChange: () => void;
  isEcho: (text: string, flagged: boolean) => boolean;
};

/** The transcript over time. A sentence that the server forgot to finish does not stay for ever. */
export class TranscriptKeeper {
  readonly #options: TranscriptKeeperOptions;
  #transcript = emptyTranscript;
  #stopExpiry = () => {};

  constructor(options: TranscriptKeeperOptions) {
    this.#options = options;
  }

  get current(): LiveTranscript {
    return this.#transcript;
  }

  change(change: Partial<LiveTranscript>): void {
    const { partialSegments } = this.#transcript;
    this.#transcript = { ...this.#transcript, ...change };
    if (this.#transcript.partialSegments !== partialSegments) this.#expirePartials();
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

  hear(message: ServerMessage): readonly TranscriptEffect[] {
    const { transcript, effects } = hearMessage(this.#transcript, message, {
      isEcho: ({ text }, flagged) => this.#options.isEcho(text, flagged),
    });
    if (transcript !== this.#transcript) this.change(transcript);
    return effects;
  }

  #expirePartials() {
    this.#stopExpiry();
    if (this.#transcript.partialSegments.length === 0) return;
    this.#stopExpiry = this.#options.clock.after(partialLivesMs, () =>
      this.change({ partialSegments: emptyTranscript.partialSegments }),
    );
  }

  dispose(): void {
    this.#stopExpiry();
  }
}
