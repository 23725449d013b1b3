import type { ReactNode } from 'react';
import { classNames } from '../classNames';

type Column = {
  label: ReactNode;
  /** Columns without a width share the room that the others leave. */
  width?: string;
  /** Aligns the heading right, for numbers and actions. The column's cells need `data-end` as well. */
  end?: boolean;
};

type DataTableProps = {
  /** Accessible name. */
  label: string;
  columns: readonly Column[];
  /** What the columns without a width need together. Where all don't fit, the table scrolls. */
  restWidth: string;
  className?: string;
  children: ReactNode;
};

export function DataTable({ label, columns, restWidth, className, children }: DataTableProps) {
  const widths = columns.flatMap(({ width }) => width ?? []);
  const minWidth = `calc(${[...widths, restWidth].join(' + ')})`;
  return (
    // Without a tab stop the keyboard could not scroll the table.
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
