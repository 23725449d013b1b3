/*
 * Completes the given fields to a full task, adds it to its schedule, and records and announces it
 * with the helpers that later changes use too.
 */
import { randomUUID } from 'node:crypto';
import { noteTask, tellAboutTask, touchSchedule } from './changeTask.ts';
import type { Desk } from './planEnv.ts';
import type { StoredSchedule, StoredTask } from './planRecords.ts';

/**
 * What a caller can't pass in, because addTask sets the starting values itself.
 */
type OwnFields =
  | 'id'
  | 'schedule_id'
  | 'progress'
  | 'checklist'
  | 'revision'
  | 'sort_order'
  | 'added_after_baseline'
  | 'comments'
  | 'activity';

/** Puts a task at the end of a plan and tells those who work on it. */
export function addTask(desk: Desk, schedule: StoredSchedule, fields: Omit<StoredTask, OwnFields>) {
  // The order is the number of tasks before the push, so a fourth task gets 3. Once the plan has a
  // baseline, the task is marked as added after it.
  const task: StoredTask = {
    ...fields,
    id: randomUUID(),
    schedule_id: schedule.id,
    progress: 0,
    checklist: [],
    revision: 1,
    sort_order: schedule.tasks.length,
    added_after_baseline: Boolean(schedule.baseline_at),
    comments: [],
    activity: [],
  };
  schedule.tasks.push(task);
  touchSchedule(schedule);
  noteTask(desk, task, 'created');
  tellAboutTask(desk, task);
}
