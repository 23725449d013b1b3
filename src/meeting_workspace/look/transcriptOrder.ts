export type TranscriptOrder = 'newest_last' | 'newest_first';

export const transcriptOrderStorageKey = 'velmio.transcriptOrder.v1';

export const normalizeTranscriptOrder = (value: unknown): TranscriptOrder =>
  value === 'newest_first' ? 'newest_first' : 'newest_last';

/** Puts a list, which is held oldest first, in the order in which it is shown. */
export const orderTranscriptItems = <Item>(
  items: readonly Item[],
  order: TranscriptOrder,
): readonly Item[] => (order === 'newest_first' ? items.toReversed() : items);
