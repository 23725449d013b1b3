import type { Schedule, ScheduleTask } from '../../foundation/records/plan';

type KanbanBoardProps = { schedule: Schedule; tasks: readonly ScheduleTask[] };

export const KanbanBoard = (_props: KanbanBoardProps) => null;
