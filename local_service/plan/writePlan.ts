/*
 * Builds a whole schedule from the fixed wording of the output language and the passages of the
 * chosen sources. Passages that end in a question mark become gaps, at most three of them; the
 * others supply task descriptions. The schedule is returned without being added to the plan, which
 * is left to the caller.
 */
import { randomUUID } from 'node:crypto';
import { serverTime } from '../serverTime.ts';
import { noteTask } from './changeTask.ts';
import { dayAfter, daysFrom, span } from './planDays.ts';
import type { Desk } from './planEnv.ts';
import type { StoredSchedule, StoredTask } from './planRecords.ts';
import { planWords } from './planWords.ts';
import { passagesFrom, type Sources } from './sources.ts';
import { usualColumns } from './usualColumns.ts';

type Order = Sources & { title?: string | undefined; start_at: string; end_at: string };

const isQuestion = (text: string) => /[?？]$/.test(text);

/** A new version: phases that every project has, resting on what the chosen sources say. */
export function writePlan(desk: Desk, order: Order): StoredSchedule {
  const { plan } = desk;
  const words = planWords[order.output_language];
  const passages = passagesFrom(desk, order);
  // The version is one above the highest in the plan; the 0 in the maximum gives the first
  // schedule version 1.
  const schedule: StoredSchedule = {
    id: randomUUID(),
    title: order.title ?? words.title,
    version: Math.max(0, ...plan.schedules.map(({ version }) => version)) + 1,
    is_active: true,
    start_at: order.start_at,
    end_at: order.end_at,
    revision: 1,
    baseline_at: null,
    workflow_columns: usualColumns(words.columns),
    tasks: [],
    gaps: [
      words.gap,
      ...passages
        .map(({ text }) => text)
        .filter(isQuestion)
        .slice(0, 3),
    ],
    risks: words.risks,
    updated_at: serverTime(),
    proposals: [],
  };
  // Filled in afterwards, because the tasks need the id of the finished schedule.
  schedule.tasks = writeTasks(
    desk,
    schedule,
    order,
    passages.filter(({ text }) => !isQuestion(text)),
  );
  return schedule;
}

function writeTasks(
  desk: Desk,
  schedule: StoredSchedule,
  order: Order,
  passages: ReturnType<typeof passagesFrom>,
): StoredTask[] {
  const { phases } = planWords[order.output_language];
  // The first title of each group is the phase itself and the rest are its tasks, so the first
  // group is numbered 1.0, 1.1, 1.2 and so on.
  const steps = phases.flatMap(([phase, ...titles], phaseIndex) =>
    [phase, ...titles].map((title, index) => ({ title, phaseIndex, index })),
  );
  const days = daysFrom(order.start_at, order.end_at);
  const dayAt = (share: number) => dayAfter(Math.floor(days * share), order.start_at);
  // Drawn up front, so that tasks can name their phase as parent.
  const phaseIds = phases.map(() => randomUUID());
  return steps.map(({ title, phaseIndex, index }, place) => {
    const isPhase = index === 0;
    // Steps through the passages by two and wraps round: with 5 passages, places 1, 2 and 3 take
    // indexes 2, 4 and 1. Without passages the index is 0, nothing is found and the description
    // stays null.
    const passage = isPhase ? undefined : passages[(place * 2) % Math.max(1, passages.length)];
    // Phases share the time equally. With four of them, the second spans 0.25 to 0.5; its first
    // task ends at 0.375, and its later tasks all run from there to 0.5.
    const from = (phaseIndex + (index > 1 ? 0.5 : 0)) / phases.length;
    const to = (phaseIndex + (index === 1 ? 0.5 : 1)) / phases.length;
    // Members take turns by place, and phases use up a turn too. In a project without members this
    // is undefined, and the task gets no assignee.
    const person = desk.project.members[place % desk.project.members.length];
    const task: StoredTask = {
      id: isPhase ? phaseIds[phaseIndex]! : randomUUID(), // one for each phase
      schedule_id: schedule.id,
      wbs_code: `${phaseIndex + 1}.${index}`,
      title,
      description: passage ? `${passage.text} (${passage.label})` : null,
      ...span(dayAt(from), dayAt(to)),
      estimated_hours: isPhase ? 0 : 8 + (place % 3) * 8,
      status_id: 'todo',
      assignee_user_ids: person && !isPhase ? [person.user_id] : [],
      manager_user_ids: [],
      supporter_user_ids: [],
      priority: 'normal',
      required_skill_tags: person?.skill_tags?.slice(0, 1) ?? [],
      dependency_task_ids: [],
      progress: 0,
      checklist: [],
      parent_id: isPhase ? null : phaseIds[phaseIndex]!,
      sort_order: place,
      revision: 1,
      comments: [],
      activity: [],
    };
    noteTask(desk, task, 'created');
    return task;
  });
}
