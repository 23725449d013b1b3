import { apiClient } from '../../foundation/api/apiClient';
import type { MasterListPage } from '../../foundation/records/master';
import { masterPath } from './useMasterList';

export type ReadRowOptions = { pageSize: number; search?: string };

/**
 * A record of the console as it is on the server now: other administrators change it, too. Only lists
 * tell of it, so it is looked for there; nothing when it is gone.
 */
export async function readRow<Row extends { id: string }>(
  name: string,
  id: string,
  { pageSize, search }: ReadRowOptions,
): Promise<Row | undefined> {
  for (let page = 1, pageCount = 1; page <= pageCount; page += 1) {
    const params = { page, page_size: pageSize, q: search };
    const { data } = await apiClient.get<MasterListPage<Row>>(`${masterPath}/${name}`, {
      params,
      fresh: true,
    });
    const row = data.items.find((item) => item.id === id);
    if (row) return row;
    pageCount = data.pagination.total_pages;
  }
}
