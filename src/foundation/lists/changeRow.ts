import { apiClient } from '../api/apiClient';
import { writeOrFind } from '../api/writeOrFind';
import { holdsFields } from '../records/holdsFields';
import { changeServerList } from './serverLists';

/**
 * Changes fields of one row of a list on the server, and shows the answer at once. Should that get
 * lost, the list tells whether the change has arrived.
 */
export const changeRow = <Row extends { id: string }>(
  path: string,
  id: string,
  fields: Partial<Row>,
): Promise<Partial<Row>> =>
  changeServerList<Row, Partial<Row>>(
    path,
    () =>
      writeOrFind(
        async () => {
          const address = `${path}/${encodeURIComponent(id)}`;
          const { data } = await apiClient.patch<Row | null>(address, fields);
          return { ...fields, ...data };
        },
        async () => {
          const { data } = await apiClient.get<readonly Row[]>(path, { fresh: true });
          const row = data.find((each) => each.id === id);
          return holdsFields(row, fields) ? row : undefined;
        },
      ),
    (rows, changed) => rows.map((row) => (row.id === id ? { ...row, ...changed } : row)),
  );
