import type { SpeechFault } from './speechStream.ts';

export type SpokenText = { input: string; language: string; voice: string; speed: number };

/** The read-aloud service of one world: what it was asked to say, and what shall go wrong. */
export class ReadAloudDesk {
  readonly spoken: SpokenText[] = [];
  readonly previewed: SpokenText[] = [];
  readonly faults: SpeechFault[] = [];
}
