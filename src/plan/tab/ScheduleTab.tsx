import { memo, useDeferredValue, useMemo, useState } from 'react';
import type { Schedule, ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { unreachable } from '../../foundation/unreachable';
import { useToday } from '../../foundation/format/useToday';
import {
  ChartNoAxesGantt,
  CircleDot,
  ListTree,
  SquareKanban,
} from '../../foundation/widgets/icons';
import { Segmented } from '../../foundation/widgets/Segmented';
import { KanbanBoard } from '../board/KanbanBoard';
import { WbsTable } from '../board/WbsTable';
import { IssuesTab } from '../issues/IssuesTab';
import { summarizeTaskHealth } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import type { PlanView } from '../state/ProjectPlan';
import { scheduleCopy } from '../texts/planCopy.texts';
import { ScheduleTimeline } from '../timeline/ScheduleTimeline';
import { PlanAbsent } from './PlanAbsent';
import { PlanCounts } from './PlanCounts';
import { PlanNotices } from './PlanNotices';
import { PlanOverview } from './PlanOverview';
import { scheduleTabTexts } from './scheduleTab.texts';
import { TaskFilterBar } from './TaskFilterBar';
import { taskMatchesFilters } from './taskMatchesFilters';
import { WbsSidePanel } from './WbsSidePanel';

const noTasks: ScheduleTask[] = [];
const noColumns: WorkflowColumn[] = [];
const Issues = memo(IssuesTab);

/** The shown version of the plan in one of its views, or the project's issues. */
export function ScheduleTab() {
  const { plan } = usePlan();
  const { schedule, selectedScheduleId } = useStore(plan.versions);
  const view = useStore(plan.view);
  const shownView = useDeferredValue(view);
  const { health, filtered } = useShownTasks(schedule);
  const isIssues = view === 'issue';
  // From then on they stay, with their lists and what is written in them.
  const [hasShownIssues, setHasShownIssues] = useState(isIssues);
  if (isIssues && !hasShownIssues) setHasShownIssues(true);
  const shown = isIssues ? null : schedule;

  return (
    <div className="PlanTab">
      {shown && <PlanOverview schedule={shown} health={health} />}
      <div className="PlanToolbar">
        <ViewSwitch />
        {shown && (
          <TaskFilterBar
            columns={shown.workflow_columns}
            count={filtered.length}
            total={shown.tasks.length}
          />
        )}
      </div>
      {shown && <PlanCounts schedule={shown} health={health} />}
      {shown && shownView !== 'issue' && (
        // Until the chosen version is there, nobody should change the former one by mistake.
        <div className="PlanView" inert={shown.id !== selectedScheduleId}>
          <ShownView view={shownView} schedule={shown} tasks={filtered} />
        </div>
      )}
      {!schedule && !isIssues && <PlanAbsent />}
      {hasShownIssues && (
        <div className="PlanIssues" hidden={!isIssues}>
          <Issues active={isIssues} />
        </div>
      )}
      {(isIssues || schedule) && <PlanNotices />}
    </div>
  );
}

/** Worked out once for all that shows tasks. */
function useShownTasks(schedule: Schedule | null) {
  const { plan, userId } = usePlan();
  const today = useToday();
  const tasks = schedule?.tasks ?? noTasks;
  const columns = schedule?.workflow_columns ?? noColumns;
  const health = useMemo(() => summarizeTaskHealth(tasks, columns, today), [tasks, columns, today]);
  // A key in the search shows at once, and the views follow as soon as they can.
  const filters = useDeferredValue(useStore(plan.filters));
  const filtered = useMemo(
    () => tasks.filter((task) => taskMatchesFilters(task, filters, userId, columns, today)),
    [tasks, filters, userId, columns, today],
  );
  return { health, filtered };
}

type ShownViewProps = {
  view: Exclude<PlanView, 'issue'>;
  schedule: Schedule;
  tasks: readonly ScheduleTask[];
};

/** Hundreds of tasks: drawn anew only when they have changed. */
const ShownView = memo(function ShownView({ view, schedule, tasks }: ShownViewProps) {
  switch (view) {
    case 'timeline':
      return <ScheduleTimeline schedule={schedule} tasks={tasks} />;
    case 'wbs':
      return (
        <div className="WbsView">
          <WbsTable schedule={schedule} tasks={tasks} />
          <WbsSidePanel schedule={schedule} filtered={tasks.length} />
        </div>
      );
    case 'kanban':
      return <KanbanBoard schedule={schedule} tasks={tasks} />;
    default:
      return unreachable(view);
  }
});

function ViewSwitch() {
  const { plan, language } = usePlan();
  const texts = scheduleCopy(language);

  function show(view: PlanView) {
    plan.view.set(view);
    // Without the plan's figures above them, they would begin behind the header.
    if (view === 'issue') window.scrollTo(0, 0);
  }

  return (
    <div className="PlanViews">
      <Segmented
        label={scheduleTabTexts[language].views}
        value={useStore(plan.view)}
        options={[
          { value: 'timeline', label: texts.timeline, icon: ChartNoAxesGantt },
          { value: 'wbs', label: texts.wbs, icon: ListTree },
          { value: 'kanban', label: texts.kanban, icon: SquareKanban },
          { value: 'issue', label: texts.issue, icon: CircleDot },
        ]}
        onChange={show}
      />
    </div>
  );
}
