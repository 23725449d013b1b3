import { useId, useState } from 'react';
import type { Schedule } from '../../foundation/records/plan';
import { ChevronDown } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import type { TaskHealth } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import { scheduleCopy } from '../texts/planCopy.texts';
import { taskPlanText } from '../texts/taskPlan.texts';
import { PlanActions } from './PlanActions';
import { PlanCounts } from './PlanCounts';
import { PlanFigures } from './PlanFigures';

type PlanOverviewProps = {
  schedule: Schedule;
  health: TaskHealth;
  /** How many tasks the filters leave. */
  count: number;
  inert: boolean;
};

/** The shown version in one line, which opens to all its figures. */
export function PlanOverview({ schedule, health, count, inert }: PlanOverviewProps) {
  const { language } = usePlan();
  const [isOpen, setOpen] = useState(false);
  const isPhone = useIsPhone();
  const figuresId = useId();
  const copy = scheduleCopy(language);
  const texts = taskPlanText(language);
  return (
    <section className="PlanOverview" inert={inert}>
      <div className="PlanOverview-line">
        <h2>
          <button
            type="button"
            className="PlanOverview-title"
            aria-expanded={isOpen}
            aria-controls={isOpen ? figuresId : undefined}
            onClick={() => setOpen(!isOpen)}
          >
            {copy.title}
            <ChevronDown className="PlanToolbar-chevron" size={16} aria-hidden />
          </button>
        </h2>
        {schedule.is_active && <Pill hue="green">{copy.active}</Pill>}
        <p className="PlanOverview-results" aria-live="polite">
          {count < health.total
            ? `${texts.results}: ${count}/${health.total}`
            : `${texts.total} ${health.total}`}
        </p>
        {!isOpen && <PlanCounts health={health} />}
        {!isPhone && <PlanActions schedule={schedule} />}
      </div>
      {isOpen && (
        <div className="Panel PlanFigures" id={figuresId}>
          <PlanFigures schedule={schedule} health={health} />
          {isPhone && <PlanActions schedule={schedule} />}
        </div>
      )}
    </section>
  );
}
