import type { ListParams } from '../../foundation/lists/serverLists';
import { type PagedList, usePagedList } from '../../foundation/lists/usePagedList';
import type { MasterListPage } from '../../foundation/records/master';

export const masterPath = '/api/v1/master';

export type MasterList<Row> = PagedList<Row, MasterListPage<Row>>;

type MasterListOptions = { pageSize: number; params?: ListParams };

/** A paged list of the console; each showing of it asks anew, and the latest request wins. */
export function useMasterList<Row>(name: string, options: MasterListOptions): MasterList<Row> {
  const list = usePagedList<Row, MasterListPage<Row>>(`${masterPath}/${name}`, {
    ...options,
    readPage: pageOf,
    verbatim: true,
  });
  // An old failure says nothing of the answer that is on its way.
  return { ...list, error: list.isLoading ? null : list.error };
}

const pageOf = <Row>({ items, pagination }: MasterListPage<Row>) => ({
  items,
  total: pagination.total,
});
