import { memo } from 'react';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { Pill } from '../../foundation/widgets/Pill';
import { ProgressBar } from '../../foundation/widgets/ProgressBar';
import { Select } from '../../foundation/widgets/Select';
import { PermissionsText } from '../../foundation/projects/PermissionsText';
import { formatPlanDayLabel, scheduleDays } from '../dates/planDates';
import { workflowColumnTone } from '../board/workflowColumnTone';
import { type TaskHealth, taskAssignees } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { CreateScheduleButton } from './CreateScheduleButton';
import { workloadOf } from './workload';

type PlanOverviewProps = { schedule: Schedule; health: TaskHealth };

/**
 * The shown version at a glance: its figures, and how its tasks lie in the columns. It counts through
 * all tasks, which no key in the search should wait for.
 */
export const PlanOverview = memo(function PlanOverview({ schedule, health }: PlanOverviewProps) {
  const { admin, language } = usePlan();
  const texts = scheduleCopy(language);
  return (
    <section className="Panel PlanOverview">
      <div className="PlanOverview-head">
        <div className="PlanOverview-titles">
          <h2 className="PlanOverview-title">
            {texts.title}
            {schedule.is_active && <Pill hue="green">{texts.active}</Pill>}
          </h2>
          <p className="PlanOverview-about">{texts.description}</p>
        </div>
        <div className="PlanOverview-tools">
          <VersionPicker />
          <CreateScheduleButton />
        </div>
        {!admin && <PermissionsText language={language} />}
      </div>
      <PlanStats schedule={schedule} health={health} />
      <ColumnShares schedule={schedule} />
    </section>
  );
});

function VersionPicker() {
  const { plan, language } = usePlan();
  const texts = scheduleCopy(language);
  const { schedules, selectedScheduleId } = useStore(plan.versions);
  if (schedules.length === 0) return null;
  return (
    <label className="PlanOverview-version">
      {texts.version}
      <Select
        value={selectedScheduleId}
        onChange={(event) => void plan.loadSchedule(event.target.value)}
      >
        {schedules.map(({ id, version, title, is_active: isActive }) => (
          <option key={id} value={id}>
            {`v${version} · ${title}${isActive ? ` · ${texts.active}` : ''}`}
          </option>
        ))}
      </Select>
    </label>
  );
}

function PlanStats({ schedule, health }: PlanOverviewProps) {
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
