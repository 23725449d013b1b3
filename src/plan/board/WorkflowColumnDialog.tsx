import type { WorkflowColumn } from '../../foundation/records/plan';

type WorkflowColumnDialogProps = { column: WorkflowColumn; columns: readonly WorkflowColumn[] };

export const WorkflowColumnDialog = (_props: WorkflowColumnDialogProps) => null;
