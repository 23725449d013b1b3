import './planCard.css';
import './wbsTable.css';
import type { Schedule, ScheduleTask } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { DataTable } from '../../foundation/widgets/lists/DataTable';
import { GrowingList } from '../../foundation/widgets/lists/GrowingList';
import { usePlan } from '../state/PlanContext';
import { NoMatchingTasks } from '../tab/NoMatchingTasks';
import { scheduleCopy } from '../texts/planCopy.texts';
import { BusyScope } from './BusyScope';
import { useDrawnAtFirst } from './useDrawnAtFirst';
import { PlanCard } from './PlanCard';
import { WbsTaskRow } from './WbsTaskRow';

type WbsTableProps = {
  schedule: Schedule;
  /** Those that the filters leave, in the plan's order. */
  tasks: readonly ScheduleTask[];
};

/** One row a task, to be changed in place. */
export function WbsTable({ schedule, tasks }: WbsTableProps) {
  const { plan, admin, language } = usePlan();
  const atFirst = useDrawnAtFirst(schedule);
  const filters = useStore(plan.filters);
  const texts = scheduleCopy(language);
  // These stand as they are in every language.
  const columns = [
    { label: 'WBS', width: '4.5rem' },
    { label: 'Task' },
    { label: texts.assignee, width: '11rem' },
    { label: texts.estimate, width: '5.5rem' },
    { label: texts.dependency, width: '6rem' },
    { label: texts.status, width: '11rem' },
    ...(admin ? [{ label: 'Actions', width: '6rem', end: true }] : []),
  ];
  return (
    <PlanCard title={texts.wbs}>
      <BusyScope>
        <GrowingList rows={tasks} nameOf={({ title }) => title} view={filters} atFirst={atFirst}>
          {(rows) => (
            <DataTable
              className="WbsTable"
              label={texts.wbs}
              columns={columns}
              restWidth="12.25rem"
            >
              {rows.map((task) => (
                <WbsTaskRow key={task.id} task={task} schedule={schedule} />
              ))}
            </DataTable>
          )}
        </GrowingList>
        {tasks.length === 0 && schedule.tasks.length > 0 && <NoMatchingTasks />}
      </BusyScope>
    </PlanCard>
  );
}
