import type { WorkflowColumn } from '../../foundation/records/plan';
import type { TransitionIntent } from '../state/ProjectPlan';

type TaskTransitionDialogProps = { intent: TransitionIntent; columns: readonly WorkflowColumn[] };

export const TaskTransitionDialog = (_props: TaskTransitionDialogProps) => null;
