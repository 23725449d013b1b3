import { changeServerList } from '../../foundation/lists/serverLists';

/** Puts what the server has just taken up first in its list, where it is then followed. */
export const addGenerations = <Item extends { id: string }>(
  path: string,
  added: readonly Item[],
): Promise<unknown> =>
  changeServerList<Item, readonly Item[]>(
    path,
    async () => added,
    (items) => [...added, ...items.filter(({ id }) => !added.some((item) => item.id === id))],
  );
