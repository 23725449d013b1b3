import type { ReactNode } from 'react';
import type { ServerList } from '../../foundation/lists/useServerList';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { apiErrorText } from '../../foundation/api/apiErrorText';
import { workspaceStateTexts } from '../page/ProjectWorkspaceStates.texts';
import { useWorkspace } from '../page/workspaceContext';
import { contributionsCopy } from './contributions.texts';

type DetailListProps<Row> = {
  list: ServerList<Row>;
  /** How many rows to expect while the list loads. */
  expected: number;
  emptyText: string;
  children: (row: Row) => ReactNode;
};

/** What belongs to one contribution: its comments or its files. */
export function DetailList<Row extends { id: string }>({
  list,
  expected,
  emptyText,
  children,
}: DetailListProps<Row>) {
  const { language } = useWorkspace();
  const { items, isLoading, error, reload } = list;
  return (
    <ListState
      className="DetailList"
      items={items}
      isLoading={isLoading}
      error={error && apiErrorText(error, contributionsCopy(language).errorLoad)}
      retry={{ label: workspaceStateTexts[language].retry, onClick: () => void reload() }}
      skeleton={<Skeleton rows={Math.max(1, expected)} />}
      empty={<p className="DetailList-empty">{emptyText}</p>}
    >
      {(rows) => (
        <ul className="DetailList-rows">
          {rows.map((row) => (
            <li key={row.id}>{children(row)}</li>
          ))}
        </ul>
      )}
    </ListState>
  );
}
