import type { TranscriptSegment } from '../../foundation/records/transcript';
import type { Readable } from '../../foundation/stores/Store';

/** At which end the newest row stands. */
export type TranscriptOrder = 'newest_last' | 'newest_first';

/** The filter that lets every speaker through. */
export const allSpeakers = 'all';

export type TranscriptFilter = {
  /** The search that applies, which may differ from what is being typed. */
  query: string;
  /** A speaker's name, or `allSpeakers`. */
  speaker: string;
};

export type TranscriptState = {
  /** The stored rows that are held, oldest first. */
  rows: readonly TranscriptSegment[];
  /** More are to be had, at the lower end of the list in either order. */
  hasMore: boolean;
  isLoadingMore: boolean;
  /** The server is looking for what the filter asks; until then `rows` are the former ones. */
  isSearching: boolean;
};

/** The stored transcript of a meeting: loads it, by pages once it is over, and searches it. */
export type Transcript = {
  state: Readable<TranscriptState>;
  filter: Readable<TranscriptFilter>;
  /** As typed. */
  searchDraft: Readable<string>;
  loadTranscript: () => Promise<void>;
  loadMoreTranscript: () => Promise<void>;
  changeSearch: (text: string) => void;
  /** Enter. */
  submitSearch: () => void;
  /** The reader has left the search field. */
  leaveSearch: () => void;
  clearSearch: () => void;
  filterSpeaker: (speaker: string) => void;
  /** Search and speaker. */
  clearFilters: () => void;
  /** The transcript begins anew, at its other end. */
  setOrder: (order: TranscriptOrder) => void;
};
