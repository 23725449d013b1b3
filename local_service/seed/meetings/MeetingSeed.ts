import type { Meeting } from '../../records.ts';
import type { Line } from './rehearsalTalk.ts';

/** One meeting with all that is kept with it. */
export type MeetingSeed = {
  id: string;
  name: string;
  /** Whose meeting it is. */
  by: string;
  /** Days since it began. */
  day: number;
  fields?: Partial<Meeting>;
  /** Once a file is read, for a meeting made from one. */
  lines?: readonly Line[];
  /** Sequences that carry a star. */
  stars?: number[];
  /** Without a time, it was written at the end. */
  notes?: [by: string, seconds: number | null, content: string][];
  documents?: [name: string, isSummarized: boolean, source?: 'attachment'][];
  /** Who took part besides its owner. */
  people?: string[];
};
