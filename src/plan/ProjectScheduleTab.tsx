import './tab/planTab.css';
import { PlanContext } from './state/PlanContext';
import { type PlanPage, useProjectPlan } from './state/useProjectPlan';
import { readVersionsAhead } from './state/versionsAhead';
import { PlanOverlays } from './tab/PlanOverlays';
import { ScheduleTab } from './tab/ScheduleTab';

readVersionsAhead(window.location.search);

/** The plan of a project and its issues, with all their dialogs. */
export function ProjectScheduleTab(page: PlanPage) {
  return (
    <PlanContext value={useProjectPlan(page)}>
      <ScheduleTab />
      <PlanOverlays />
    </PlanContext>
  );
}
