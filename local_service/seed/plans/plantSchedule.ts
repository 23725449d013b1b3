/*
 * Builds a whole stored plan from a compact seed: phases and their tasks become one flat list, and
 * state, times and history are derived from the column a task stands in. Days in the seed are
 * offsets from today, negative ones in the past. A phase is first summed up as a task seed and
 * then planted like its own tasks. Codes and ids are settled before that, so a task can depend on
 * one planted later. Proposals come last because they read the finished tasks.
 */
import type {
  FieldChange,
  TaskActivity,
  WorkflowColumn,
} from '../../../src/foundation/records/plan.ts';
import { columnKind } from '../../../src/plan/rules/columnRules.ts';
import { dayAfter, span } from '../../plan/planDays.ts';
import type { StoredProposal, StoredSchedule, StoredTask } from '../../plan/planRecords.ts';
import type { StoredProject } from '../../records.ts';
import { daysAgo } from '../../serverTime.ts';
import type { PlanSeed, ProposalSeed, TaskSeed } from './PlanSeed.ts';

/**
 * Splitting an empty text gives one empty word; the filter turns that into an empty list, so a
 * missing field means nobody.
 */
export const wordsIn = (text = '') => text.split(' ').filter(Boolean);

export function plantSchedule(
  seed: PlanSeed,
  project: StoredProject,
  version: number,
): Omit<StoredSchedule, 'is_active'> {
  const id = `${project.id}-plan-${version}`;
  // Step 0 stands for the phase itself. A phase of two tasks followed by a phase of one gives 1.0,
  // 1.1, 1.2, 2.0, 2.1.
  const codes = seed.phases.flatMap(({ tasks }, phase) =>
    ['0', ...tasks.map((_, index) => `${index + 1}`)].map((step) => `${phase + 1}.${step}`),
  );
  // In that example 2.1 is at index 4, so its id ends in task-5. Dependencies in a seed must name
  // an existing code: an unknown one would end in task-0, which no task bears.
  const idOf = (code: string) => `${id}-task-${codes.indexOf(code) + 1}`;
  const tasks = seed.phases.flatMap((phase, phaseIndex) =>
    [phaseTask(phase, seed.columns), ...phase.tasks].map((task, index) => {
      // The phase was put in front of its tasks, so the index matches the step in codes. The
      // fields set after the spread replace the empty dependency list that plantTask leaves.
      const code = `${phaseIndex + 1}.${index}`;
      return {
        ...plantTask(task, seed, project),
        id: idOf(code),
        schedule_id: id,
        wbs_code: code,
        parent_id: index === 0 ? null : idOf(`${phaseIndex + 1}.0`),
        dependency_task_ids: wordsIn(task[6]?.see).map(idOf),
        sort_order: codes.indexOf(code),
      };
    }),
  );
  // The last change is set 30 days after the plan's first day, but at least 0.1 days back: a first
  // day of -40 gives 10 days ago, one of -20 gives 0.1.
  return {
    id,
    title: seed.title,
    version,
    ...span(dayAfter(seed.firstDay), dayAfter(seed.lastDay)),
    revision: 14,
    baseline_at: seed.baselineDaysAgo ? daysAgo(seed.baselineDaysAgo) : null,
    workflow_columns: seed.columns,
    tasks,
    gaps: seed.gaps,
    risks: seed.risks,
    updated_at: daysAgo(Math.max(0.1, -seed.firstDay - 30)),
    proposals: (seed.proposals ?? []).map((proposal, index) =>
      plantProposal(proposal, `${id}-proposal-${index + 1}`, project, tasks),
    ),
  };
}

/** A phase lasts as long as its tasks and is done when they are. */
function phaseTask(
  { title, lead, tasks }: PlanSeed['phases'][number],
  columns: WorkflowColumn[],
): TaskSeed {
  // Kinds are compared rather than column ids, so tasks in two columns of the same kind still
  // agree. One task to do and one done make two kinds, which puts the phase in progress.
  const kinds = new Set(
    tasks.map(([, , , columnId]) => columnKind(columns.find(({ id }) => id === columnId))),
  );
  const kind = kinds.size > 1 ? 'in_progress' : [...kinds][0];
  // A phase needs at least one task, since Math.min of nothing is Infinity. The progress of 0 for
  // a finished phase is not what gets stored: plantTask writes 90 for whatever is done.
  return [
    title,
    Math.min(...tasks.map(([, first]) => first)),
    Math.max(...tasks.map(([, , last]) => last)),
    columns.find((column) => columnKind(column) === kind)?.id ?? 'todo',
    lead,
    2,
    { progress: kind === 'in_progress' ? 40 : 0 },
  ];
}

function plantTask(
  [title, firstDay, lastDay, columnId, assignees, hours, more = {}]: TaskSeed,
  { columns, baselineDaysAgo, firstDay: planStart }: PlanSeed,
  { owner_id: owner, members }: StoredProject,
): Omit<StoredTask, 'id' | 'schedule_id'> {
  const kind = columnKind(columns.find(({ id }) => id === columnId));
  const isDone = kind === 'done';
  const hasBegun = kind !== 'todo';
  const late = more.late ?? 0;
  const people = wordsIn(assignees);
  // The seed's late says three things: a number shortens the baseline, leaving it out keeps
  // baseline and plan equal, and null marks a task added after the baseline. In a plan without a
  // baseline a task gets neither.
  const isPlanned = baselineDaysAgo !== undefined && more.late !== null;
  // A baseline ends earlier by the days of delay, but not before it starts: days 4 to 10 with late
  // 3 become 4 to 7, with late 8 they become 4 to 4. The actual start and end are kept at least
  // 0.3 and 0.2 days back, so work that has begun lies in the past even if it was planned for
  // tomorrow.
  return {
    title,
    description: more.text ?? null,
    ...span(dayAfter(firstDay), dayAfter(lastDay)),
    estimated_hours: hours,
    status_id: columnId,
    assignee_user_ids: people,
    manager_user_ids: wordsIn(more.managers),
    supporter_user_ids: wordsIn(more.supporters),
    priority: more.priority ?? 'normal',
    required_skill_tags: more.skills ? [more.skills] : [],
    dependency_task_ids: [],
    progress: isDone ? 90 : (more.progress ?? 0),
    ...(isDone && { previous_progress: 90 }),
    blocked_reason: more.blocked ?? null,
    checklist: (more.checklist ?? []).map(([text, done], index) => ({
      id: `item-${index + 1}`,
      text,
      done,
    })),
    ...(isPlanned && {
      baseline: {
        ...span(dayAfter(firstDay), dayAfter(Math.max(firstDay, lastDay - late))),
        estimated_hours: hours,
      },
    }),
    added_after_baseline: baselineDaysAgo !== undefined && !isPlanned,
    actual_start_at: hasBegun ? daysAgo(Math.max(0.3, -firstDay)) : null,
    actual_end_at: isDone ? daysAgo(Math.max(0.2, -lastDay)) : null,
    revision: hasBegun ? 3 : 1,
    comments: (more.comments ?? []).map(([by, since, body], index) => ({
      id: `comment-${index + 1}`,
      body,
      mentioned_user_ids: [],
      created_by: by,
      created_at: daysAgo(since),
      deleted: false,
    })),
    activity: plantActivity({
      columns,
      columnId,
      people,
      actor: people.find((id) => members.some(({ user_id }) => user_id === id)) ?? owner,
      owner,
      createdOn: -planStart,
      movedOn: Math.max(0.3, isDone ? -lastDay : -firstDay),
    }),
  };
}

/**
 * createdOn and movedOn are days before now, so the offsets of the seed arrive here with their
 * sign turned.
 */
type Past = {
  columns: WorkflowColumn[];
  columnId: string;
  people: string[];
  actor: string;
  owner: string;
  createdOn: number;
  movedOn: number;
};

/**
 * The latest first. A move is told as one step from the column just before the present one,
 * however far along the task is. In the first column, or with an unknown id, the index falls below
 * 0, no earlier column is found and the creation alone remains.
 */
function plantActivity({ columns, columnId, people, ...past }: Past): TaskActivity[] {
  const lists = { assignee_user_ids: people, supporter_user_ids: [] };
  const column = columns.find(({ id }) => id === columnId);
  const before = columns[columns.findIndex(({ id }) => id === columnId) - 1];
  const created = { id: 'created', type: 'created', actor_id: past.owner, ...lists };
  const moved = { id: 'moved', type: 'transition', actor_id: past.actor, ...lists };
  return [
    ...(before && column
      ? [
          {
            ...moved,
            created_at: daysAgo(past.movedOn),
            changes: {
              status_id: { before: before.id, after: column.id },
              status_title: { before: before.title, after: column.title },
            },
          },
        ]
      : []),
    { ...created, created_at: daysAgo(past.createdOn) },
  ];
}

/**
 * Finds the document by its name, so the project must hold its documents before its plan is
 * seeded. taskRevision copies the task's revision at planting: 3 if it has begun, otherwise 1.
 */
function plantProposal(
  { code, status, reason, changes, source: [label, excerpt] }: ProposalSeed,
  id: string,
  project: StoredProject,
  tasks: StoredTask[],
): StoredProposal {
  const task = tasks.find(({ wbs_code: taskCode }) => taskCode === code);
  const document = project.documents.find(({ name }) => name === label);
  return {
    id,
    task_id: task?.id ?? null,
    taskRevision: task?.revision ?? null,
    status,
    reason,
    changes: Object.fromEntries(
      Object.entries(changes).map(([field, [before, after]]) => [field, { before, after }]),
    ) satisfies FieldChange,
    sources: [{ source_type: 'document', source_id: document?.id ?? '', label, excerpt }],
  };
}
