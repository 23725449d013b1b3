import type { ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { Pill } from '../../foundation/widgets/Pill';
import { workflowColumnTone } from './workflowColumnTone';

type WbsCodeProps = { task: ScheduleTask; columns: readonly WorkflowColumn[] };

/** A task's number, in the colour of the column it is in. */
export const WbsCode = ({ task, columns }: WbsCodeProps) =>
  task.wbs_code ? (
    <Pill className="WbsCode" hue={workflowColumnTone(task.status_id, columns)}>
      <span className="Truncate">{task.wbs_code}</span>
    </Pill>
  ) : null;
