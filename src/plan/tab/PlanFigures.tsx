import { memo } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { ProgressBar } from '../../foundation/widgets/ProgressBar';
import { workflowColumnTone } from '../board/workflowColumnTone';
import { formatPlanDayLabel, scheduleDays } from '../dates/planDates';
import { type TaskHealth, taskAssignees } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { PlanCounts } from './PlanCounts';
import { workloadOf } from './workload';

type PlanFiguresProps = { schedule: Schedule; health: TaskHealth };

/**
 * The shown version at a glance, and how its tasks lie in the columns. It counts through all tasks,
 * which no key in the search should wait for.
 */
export const PlanFigures = memo(function PlanFigures({ schedule, health }: PlanFiguresProps) {
  const { language } = usePlan();
  return (
    <>
      <p className="PlanFigures-about">{scheduleCopy(language).description}</p>
      <PlanStats schedule={schedule} health={health} />
      <ColumnShares schedule={schedule} />
      <PlanCounts health={health} />
    </>
  );
});

function PlanStats({ schedule, health }: PlanFiguresProps) {
  const { members, language, locale } = usePlan();
  const texts = scheduleCopy(language);
  const taskTexts = taskPlanText(language);
  const hours = schedule.tasks.reduce((sum, task) => sum + (Number(task.estimated_hours) || 0), 0);
  const days = scheduleDays(schedule);
  const range = [schedule.start_at, schedule.end_at].map((day) => formatPlanDayLabel(day, locale));
  const stats = [
    {
      label: texts.wbs,
      value: health.total,
      hint: `${health.completed}/${health.total} ${taskTexts.done}`,
    },
    { label: texts.progress, value: `${health.progress}%`, hint: `v${schedule.version}` },
    {
      label: texts.estimate,
      value: `${Math.round(hours)}h`,
      hint: `${workloadOf(schedule.tasks, members).length} ${taskTexts.owners}`,
    },
    { label: texts.timeline, value: days.length, hint: range.join(' - ') },
  ];
  return (
    <dl className="PlanStats">
      {stats.map(({ label, value, hint }) => (
        <div key={label}>
          <dt className="PlanStat-label">{label}</dt>
          <dd className="PlanStat-line">
            <span className="PlanStat-value">{value}</span>
            <span className="PlanStat-hint">{hint}</span>
          </dd>
        </div>
      ))}
    </dl>
  );
}

const shownColumns = 5;

const isUnassigned = (task: ScheduleTask) => taskAssignees(task).length === 0;

function ColumnShares({ schedule: { tasks, workflow_columns: columns } }: { schedule: Schedule }) {
  const { language } = usePlan();
  const unassigned = tasks.filter(isUnassigned).length;
  return (
    <div className="PlanShares">
      {columns.slice(0, shownColumns).map(({ id, title }) => {
        const count = tasks.filter((task) => task.status_id === id).length;
        const percent = tasks.length > 0 ? Math.round((count / tasks.length) * 100) : 0;
        return (
          <div key={id} className="PlanShare" data-hue={workflowColumnTone(id, columns)}>
            <p className="PlanShare-line">
              <span className="PlanShare-title" title={title}>
                {title}
              </span>
              <span className="PlanShare-count">{count}</span>
            </p>
            <ProgressBar percent={percent} />
          </div>
        );
      })}
      {unassigned > 0 && (
        <p className="PlanShares-note">
          {unassigned} {scheduleCopy(language).noAssignee}
        </p>
      )}
    </div>
  );
}
