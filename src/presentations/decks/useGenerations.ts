import { type ServerList, useServerList } from '../../foundation/lists/useServerList';
import type { GenerationStatus } from '../../foundation/records/presentation';

const isBeingMade = ({ status }: { status: GenerationStatus }) => status === 'generating';

/**
 * What the server has made of a project, decks or designs. It is asked again every 3 s while one is
 * being made, and an answer counts only until a newer one came or the list was changed here.
 */
export const useGenerations = <Item extends { status: GenerationStatus }>(
  path: string,
): ServerList<Item> => useServerList<Item>(path, { pollWhile: (items) => items.some(isBeingMade) });
