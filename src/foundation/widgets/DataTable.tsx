import type { ReactNode } from 'react';
import { classNames } from './classNames';

type Column = {
  label: ReactNode;
  /** Columns without one share what is left. */
  width?: string;
  /** Aligned right, for numbers and actions; its cells carry `data-end` too. */
  end?: boolean;
};

type DataTableProps = {
  /** Accessible name. */
  label: string;
  columns: readonly Column[];
  /** Narrower than this, the table scrolls sideways in its place. */
  minWidth: string;
  className?: string;
  /** The rows. */
  children: ReactNode;
};

export function DataTable({ label, columns, minWidth, className, children }: DataTableProps) {
  return (
    // Without a tab stop the keyboard could not scroll it.
    // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
    <section className="DataTable-scroller" aria-label={label} tabIndex={0}>
      <table className={classNames('DataTable', className)} style={{ minWidth }}>
        <thead>
          <tr>
            {columns.map((column, index) => (
              <th
                key={index}
                scope="col"
                style={{ width: column.width }}
                data-end={column.end || undefined}
              >
                {column.label}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>{children}</tbody>
      </table>
    </section>
  );
}
