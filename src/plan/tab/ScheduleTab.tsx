import { memo, useDeferredValue, useId, useMemo, useRef, useState } from 'react';
import type { Schedule, ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { PermissionsText } from '../../foundation/projects/PermissionsText';
import { unreachable } from '../../foundation/unreachable';
import { useToday } from '../../foundation/format/useToday';
import {
  ChartNoAxesGantt,
  CircleDot,
  ListTree,
  SquareKanban,
} from '../../foundation/widgets/icons';
import { Segmented } from '../../foundation/widgets/fields/Segmented';
import { KanbanBoard } from '../board/KanbanBoard';
import { WbsTable } from '../board/WbsTable';
import { IssuesTab } from '../issues/IssuesTab';
import { summarizeTaskHealth } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import type { PlanView } from '../state/ProjectPlan';
import { scheduleCopy } from '../texts/planCopy.texts';
import { ScheduleTimeline } from '../timeline/ScheduleTimeline';
import { CreateScheduleButton } from './CreateScheduleButton';
import { NoMatchingTasks } from './NoMatchingTasks';
import { PlanAbsent } from './PlanAbsent';
import { PlanNotices } from './PlanNotices';
import { PlanOverview } from './PlanOverview';
import { PlanViewPlace } from './PlanViewPlace';
import { scheduleTabTexts } from './scheduleTab.texts';
import { TaskFilterBar, TaskFilterPanel } from './TaskFilterBar';
import { filtersInSight, taskMatchesFilters } from './taskMatchesFilters';
import { useToolbarHeight } from './useToolbarHeight';
import { VersionPicker } from './VersionPicker';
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
  const { health, filters, filtered } = useShownTasks(schedule);
  const [areFiltersOpen, setFiltersOpen] = useState(false);
  const filterPanelId = useId();
  const tab = useRef<HTMLDivElement>(null);
  const places = useRef({});
  useToolbarHeight(tab);
  const isIssues = view === 'issue';
  // From then on they stay, with their lists and what is written in them.
  const [hasShownIssues, setHasShownIssues] = useState(isIssues);
  if (isIssues && !hasShownIssues) setHasShownIssues(true);
  const shown = isIssues ? null : schedule;
  // Until the chosen version is there, nobody should change the former one by mistake.
  const isAnotherLoading = schedule?.id !== selectedScheduleId;

  return (
    <div ref={tab} className="PlanTab">
      <div className="PlanToolbar">
        <ViewSwitch />
        {shown && (
          <>
            <TaskFilterBar
              filters={filters}
              panelId={filterPanelId}
              isPanelOpen={areFiltersOpen}
              onTogglePanel={() => setFiltersOpen(!areFiltersOpen)}
            />
            <div className="PlanVersion">
              <VersionPicker />
              <CreateScheduleButton />
            </div>
            {areFiltersOpen && (
              <TaskFilterPanel
                id={filterPanelId}
                filters={filters}
                columns={shown.workflow_columns}
              />
            )}
          </>
        )}
      </div>
      {shown && (
        <PlanOverview
          schedule={shown}
          health={health}
          count={filtered.length}
          inert={isAnotherLoading}
        />
      )}
      {shown && shownView !== 'issue' && (
        <PlanViewPlace key={shownView} view={shownView} places={places} inert={isAnotherLoading}>
          <ShownView view={shownView} schedule={shown} tasks={filtered} />
        </PlanViewPlace>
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
  const { plan, members, userId } = usePlan();
  const today = useToday();
  const tasks = schedule?.tasks ?? noTasks;
  const columns = schedule?.workflow_columns ?? noColumns;
  const health = useMemo(() => summarizeTaskHealth(tasks, columns, today), [tasks, columns, today]);
  const chosen = useStore(plan.filters);
  const filters = useMemo(
    () => filtersInSight(chosen, columns, members),
    [chosen, columns, members],
  );
  // A key in the search shows at once, and the views follow as soon as they can.
  const applied = useDeferredValue(filters);
  const filtered = useMemo(
    () => tasks.filter((task) => taskMatchesFilters(task, applied, userId, columns, today)),
    [tasks, applied, userId, columns, today],
  );
  return { health, filters, filtered };
}

type ShownViewProps = {
  view: Exclude<PlanView, 'issue'>;
  schedule: Schedule;
  tasks: readonly ScheduleTask[];
};

/** Hundreds of tasks: drawn anew only when they have changed. */
const ShownView = memo(function ShownView({ view, schedule, tasks }: ShownViewProps) {
  const { admin, language } = usePlan();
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
      return (
        <>
          {!admin && <PermissionsText language={language} />}
          <KanbanBoard schedule={schedule} tasks={tasks} />
          {tasks.length === 0 && schedule.tasks.length > 0 && <NoMatchingTasks />}
        </>
      );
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
