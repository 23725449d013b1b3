import type { Schedule, ScheduleTask } from '../../foundation/records/plan';

type ScheduleTimelineProps = { schedule: Schedule; tasks: readonly ScheduleTask[] };

export const ScheduleTimeline = (_props: ScheduleTimelineProps) => null;
