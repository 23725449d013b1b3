/*
 * Draws a list of cards, one for each task it is given, with the title above that task's baseline
 * panel. GrowingList receives all the tasks and hands back the rows to draw, so the markup must
 * map over those rows and not over the tasks themselves. The plan's filters go along as its view.
 */
import type { ScheduleTask } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { GrowingList } from '../../foundation/widgets/lists/GrowingList';
import { usePlan } from '../state/PlanContext';
import { TaskBaselinePanel } from '../tab/TaskBaselinePanel';

/** What was planned and what became of it, task by task. */
export function BaselineCards({ tasks }: { tasks: readonly ScheduleTask[] }) {
  const { plan } = usePlan();
  const filters = useStore(plan.filters);
  return (
    <div className="BaselineCards">
      <GrowingList rows={tasks} nameOf={({ title }) => title} view={filters}>
        {(rows) => (
          <ul className="BaselineCards-rows">
            {rows.map((task) => (
              <li key={task.id} className="BaselineCard">
                <h3 className="BaselineCard-title">{task.title}</h3>
                <TaskBaselinePanel task={task} />
              </li>
            ))}
          </ul>
        )}
      </GrowingList>
    </div>
  );
}
