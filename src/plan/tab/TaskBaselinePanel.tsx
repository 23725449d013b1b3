import { formatLongDate } from '../../foundation/format/dates';
import type { ScheduleTask } from '../../foundation/records/plan';
import { formatWorkspaceDate } from '../dates/formatWorkspaceDate';
import { daysBetween, parseLocalDate } from '../dates/planDates';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';

/** A task as it was planned, as it is planned now, and as it went. */
export function TaskBaselinePanel({ task }: { task: ScheduleTask }) {
  const { language } = usePlan();
  const texts = taskPlanText(language);
  const { baseline } = task;
  /** A planned date is a calendar day, an actual one a moment. */
  const day = (value?: string | null) =>
    value ? formatWorkspaceDate(value, language, true) : texts.unknown;
  const moment = (value?: string | null) =>
    value ? formatLongDate(value, language) : texts.unknown;
  const [planned, current] = [parseLocalDate(baseline?.end_at), parseLocalDate(task.end_at)];
  const variance = planned && current ? daysBetween(planned, current) : null;
  return (
    <div className="BaselinePanel">
      <p>
        {texts.planned}: {day(baseline?.start_at)} – {day(baseline?.end_at)} ·{' '}
        {baseline?.estimated_hours ?? '—'}h
      </p>
      <p>{`${texts.current}: ${day(task.start_at)} – ${day(task.end_at)}`}</p>
      <p>{`${texts.actual}: ${moment(task.actual_start_at)} – ${moment(task.actual_end_at)}`}</p>
      {variance !== null && <p>{`${texts.variance}: ${variance > 0 ? '+' : ''}${variance}`}</p>}
      {task.added_after_baseline && <p>{texts.added}</p>}
    </div>
  );
}
