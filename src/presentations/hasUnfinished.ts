import type { GenerationStatus } from '../foundation/records/presentation';

/** Whether the server is still making one of these decks or designs. */
export const hasUnfinished = (items: readonly { status: GenerationStatus }[]): boolean =>
  items.some(({ status }) => status === 'generating');
