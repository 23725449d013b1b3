/** One page of a list; an endpoint may add counts of its own. */
export type ListPage<Item> = {
  items: Item[];
  /** How many entries match in all. */
  total: number;
};
