import type { WorkflowColumn } from '../../foundation/records/plan';

type ColumnOptionsProps = { columns: readonly Pick<WorkflowColumn, 'id' | 'title'>[] };

/** The columns of a workflow as the choices of a select. */
export const ColumnOptions = ({ columns }: ColumnOptionsProps) =>
  columns.map(({ id, title }) => (
    <option key={id} value={id}>
      {title}
    </option>
  ));
