/*
 * Turns passages of the chosen sources into pending proposals and changes nothing itself. The
 * first passage becomes a new task, and the next two are paired with open tasks that get more
 * time. Each proposal keeps its passage as reason and source, and the task's revision for the
 * check when it is applied.
 */
import { randomUUID } from 'node:crypto';
import type { ProposalSource } from '../../src/foundation/records/plan.ts';
import { columnKind } from '../../src/plan/rules/columnRules.ts';
import { changesBetween, columnOf } from './changeTask.ts';
import { dayAfter, span } from './planDays.ts';
import type { Desk } from './planEnv.ts';
import type { StoredProposal, StoredSchedule, StoredTask } from './planRecords.ts';
import { planWords } from './planWords.ts';
import { passagesFrom, type Sources } from './sources.ts';

/** Two open tasks that get more time, and a new one; each rests on a passage of the sources. */
export function proposeChanges(
  desk: Desk,
  schedule: StoredSchedule,
  wanted: Sources,
): StoredProposal[] {
  const [first, ...passages] = passagesFrom(desk, wanted).map((passage) => ({
    text: passage.text,
    source: {
      source_type: passage.source === 'meeting' ? 'recording' : 'document',
      source_id: passage.sourceId,
      label: passage.label,
      excerpt: passage.text,
    } satisfies ProposalSource,
  }));
  if (!first) return [];
  // Applied and dismissed proposals count too, so a task that has had a proposal in this schedule
  // isn't chosen again.
  const usedIds = schedule.proposals.map(({ task_id: id }) => id);
  const open = schedule.tasks.filter(
    (task) =>
      columnKind(columnOf(schedule, task.status_id)) !== 'done' &&
      task.parent_id &&
      !usedIds.includes(task.id),
  );
  const newTask = {
    title: planWords[wanted.output_language].newTask(first.text.replace(/[.。]$/, '')),
    ...span(dayAfter(2), dayAfter(6)),
    estimated_hours: 6,
  };
  return [
    proposal(null, changesBetween({}, newTask, Object.keys(newTask)), first),
    ...passages.slice(0, 2).flatMap((passage, index) => {
      // Passage and task are paired by position; when open tasks run out, the passage is dropped.
      const task = open[index];
      return task ? [proposal(task, moreTimeFor(task), passage)] : [];
    }),
  ];
}

function moreTimeFor(task: StoredTask) {
  // Just the end of the span is used, so its first day can stay empty. A task that ends on
  // 2025-03-10 with 6 hours is moved to 2025-03-13 with 10; without an end it counts from today,
  // and without hours from 0.
  const later = {
    end_at: span('', dayAfter(3, task.end_at ?? undefined)).end_at,
    estimated_hours: (task.estimated_hours ?? 0) + 4,
  };
  return changesBetween(task, later, Object.keys(later));
}

const proposal = (
  task: StoredTask | null,
  changes: StoredProposal['changes'],
  { text, source }: { text: string; source: ProposalSource },
): StoredProposal => ({
  id: randomUUID(),
  task_id: task?.id ?? null,
  taskRevision: task?.revision ?? null,
  status: 'pending',
  reason: text,
  changes,
  sources: [source],
});
