import type { Schedule, ScheduleTask } from '../../foundation/records/plan';

type WbsTableProps = { schedule: Schedule; tasks: readonly ScheduleTask[] };

export const WbsTable = (_props: WbsTableProps) => null;
