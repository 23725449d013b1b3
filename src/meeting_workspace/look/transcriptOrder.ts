export type TranscriptOrder = 'newest_last' | 'newest_first';

export const transcriptOrderStorageKey = 'velmio.transcriptOrder.v1';

export const normalizeTranscriptOrder = (value: unknown): TranscriptOrder =>
  value === 'newest_first' ? 'newest_first' : 'newest_last';

/** Lists are held oldest first; this is how they are shown. */
export const orderTranscriptItems = <Item>(
  items: readonly Item[],
  order: TranscriptOrder,
): readonly Item[] => (order === 'newest_first' ? items.toReversed() : items);
