import type { Schedule } from '../../foundation/records/plan';
import { Panel } from '../../foundation/widgets/Panel';
import { ProgressBar } from '../../foundation/widgets/ProgressBar';
import { taskAssignees } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { workloadOf } from './workload';

const shownTasks = 4;

/** Beside the table: who has how much to do, and what the plan's author was unsure of. */
export function WbsSidePanel({ schedule, filtered }: { schedule: Schedule; filtered: number }) {
  const { members, memberName, language } = usePlan();
  const texts = scheduleCopy(language);
  const { tasks } = schedule;
  const gaps = schedule.gaps ?? [];
  const risks = schedule.risks ?? [];
  const rows = workloadOf(tasks, members);
  const unassigned = tasks.filter((task) => taskAssignees(task).length === 0).length;
  return (
    <aside className="WbsSide">
      <Panel title={texts.workload}>
        <ul className="Workload">
          {rows.map(({ member: { user_id: id }, tasks: own }) => (
            <li key={id} className="Workload-row">
              <p className="Workload-line">
                {memberName(id)} <b>{own.length}</b>
              </p>
              <ProgressBar percent={Math.round((own.length / Math.max(filtered, 1)) * 100)} />
              <ul className="Workload-tasks">
                {own.slice(0, shownTasks).map((task) => (
                  <li key={task.id} className="Truncate">
                    {task.wbs_code} · {task.title}
                  </li>
                ))}
              </ul>
            </li>
          ))}
        </ul>
        {unassigned > 0 && (
          <p className="Workload-unassigned">
            {texts.noAssignee} <b>{unassigned} task</b>
          </p>
        )}
        {rows.length === 0 && unassigned === 0 && (
          <p className="Workload-empty">{texts.emptyDesc}</p>
        )}
      </Panel>
      {(gaps.length > 0 || risks.length > 0) && (
        <section className="Panel PlanNotes">
          <NoteList title={texts.gaps} notes={gaps} />
          <NoteList title={texts.risks} notes={risks} />
        </section>
      )}
    </aside>
  );
}

function NoteList({ title, notes }: { title: string; notes: readonly string[] }) {
  if (notes.length === 0) return null;
  return (
    <>
      <h3 className="PlanNotes-title">{title}</h3>
      <ul className="PlanNotes-list">
        {/* The assistant may say a thing twice. */}
        {[...new Set(notes)].map((note) => (
          <li key={note}>{note}</li>
        ))}
      </ul>
    </>
  );
}
