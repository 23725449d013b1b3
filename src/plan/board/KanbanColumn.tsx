import { useId } from 'react';
import type { Schedule, ScheduleTask, WorkflowColumn } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { GrowingList } from '../../foundation/widgets/lists/GrowingList';
import { Settings2 } from '../../foundation/widgets/icons';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Pill } from '../../foundation/widgets/Pill';
import { usePlan } from '../state/PlanContext';
import { taskPlanText } from '../texts/taskPlan.texts';
import { ColumnHandle } from './ColumnHandle';
import { useDrawnAtFirst } from './useDrawnAtFirst';
import { KanbanCard } from './KanbanCard';
import { workflowColumnTone } from './workflowColumnTone';

type KanbanColumnProps = {
  column: WorkflowColumn;
  schedule: Schedule;
  tasks: readonly ScheduleTask[];
};

export function KanbanColumn({ column, schedule, tasks }: KanbanColumnProps) {
  const { plan, admin, language } = usePlan();
  const filters = useStore(plan.filters);
  const isSaving = useStore(plan.columns, ({ saving }) => saving);
  const texts = taskPlanText(language);
  const atFirst = useDrawnAtFirst(schedule, 6);
  const titleId = useId();

  return (
    <section className="KanbanColumn" data-column-id={column.id} aria-labelledby={titleId}>
      <div className="KanbanColumn-head">
        <h3 className="KanbanColumn-title" id={titleId}>
          {admin ? (
            <ColumnHandle column={column} columns={schedule.workflow_columns} isLocked={isSaving} />
          ) : (
            <Pill hue={workflowColumnTone(column.id, schedule.workflow_columns)}>
              <span className="Truncate">{column.title}</span>
            </Pill>
          )}
        </h3>
        <span className="KanbanColumn-count">{tasks.length}</span>
        {admin && (
          <IconButton
            size="small"
            icon={Settings2}
            label={`${texts.column}: ${column.title}`}
            title={texts.column}
            disabled={isSaving}
            onClick={() => plan.columns.editingColumn.set(column)}
          />
        )}
      </div>
      <GrowingList rows={tasks} nameOf={({ title }) => title} view={filters} atFirst={atFirst}>
        {(rows) => (
          <ul className="KanbanColumn-cards">
            {rows.map((task) => (
              <KanbanCard key={task.id} task={task} schedule={schedule} />
            ))}
          </ul>
        )}
      </GrowingList>
    </section>
  );
}
