import type { Schedule, ScheduleTask } from '../../foundation/records/plan';

type TaskDetailDialogProps = { schedule: Schedule; task: ScheduleTask };

export const TaskDetailDialog = (_props: TaskDetailDialogProps) => null;
