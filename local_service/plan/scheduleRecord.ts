import type { Schedule } from '../../src/foundation/records/plan.ts';
import { without } from '../without.ts';
import type { StoredSchedule } from './planRecords.ts';

export const scheduleRecord = (schedule: StoredSchedule): Schedule => ({
  ...without(schedule, 'proposals'),
  tasks: schedule.tasks.map((task) => without(task, 'comments', 'activity')),
  task_count: schedule.tasks.length,
});

/** As the list of versions has it: without all that makes a version large. */
export const scheduleEntry = (schedule: StoredSchedule) =>
  without(scheduleRecord(schedule), 'tasks', 'workflow_columns', 'gaps', 'risks');
