import type { ReactNode } from 'react';
import type { WorkflowColumn } from '../../foundation/records/plan';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Select } from '../../foundation/widgets/fields/Select';
import { taskPriorities } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import type { TaskFilters } from '../state/ProjectPlan';
import { taskPlanText } from '../texts/taskPlan.texts';
import { ClearFilters } from '../widgets/ClearFilters';
import { ColumnOptions } from '../widgets/ColumnOptions';
import { FilterSelect } from '../widgets/FilterSelect';
import { FiltersButton } from '../widgets/FiltersButton';

type TaskFilterBarProps = {
  /** Those at work. */
  filters: TaskFilters;
  /** Of the other filters, which stand below this row. */
  panelId: string;
  isPanelOpen: boolean;
  onTogglePanel: () => void;
};

/** Searches the tasks that the views show, and says how many other filters are at work. */
export function TaskFilterBar({
  filters: { keyword = '', ...others },
  panelId,
  isPanelOpen,
  onTogglePanel,
}: TaskFilterBarProps) {
  const { plan, language } = usePlan();
  return (
    <div className="TaskFilterBar">
      <SearchBox
        label={taskPlanText(language).keyword}
        value={keyword}
        onChange={(text) => plan.filters.patch({ keyword: text })}
      />
      <FiltersButton
        panelId={panelId}
        isOpen={isPanelOpen}
        onToggle={onTogglePanel}
        count={Object.values(others).filter(Boolean).length}
      />
    </div>
  );
}

const flags = ['overdue', 'dueWeek', 'blocked', 'unassigned'] as const;

type TaskFilterPanelProps = {
  id: string;
  filters: TaskFilters;
  columns: readonly WorkflowColumn[];
};

/** All filters but the search. */
export function TaskFilterPanel({ id, filters, columns }: TaskFilterPanelProps) {
  const { plan, members, language } = usePlan();
  const texts = taskPlanText(language);
  const set = (fields: TaskFilters) => plan.filters.patch(fields);
  const allOf = (label: string) => `${label} · ${texts.all}`;
  const people = members.map(({ user_id: userId, name }) => (
    <option key={userId} value={userId}>
      {name}
    </option>
  ));

  return (
    <div className="Panel TaskFilterPanel" id={id}>
      <FilterSelect
        label={texts.mine}
        value={filters.mine ?? ''}
        onChange={(mine) => set({ mine: mine as TaskFilters['mine'] })}
      >
        <option value="">{texts.all}</option>
        <option value="owner">{texts.mineOwner}</option>
        <option value="manager">{texts.mineManager}</option>
      </FilterSelect>
      <ChoiceFilter
        label={texts.owners}
        none={allOf(texts.owners)}
        value={filters.owner}
        onChange={(owner) => set({ owner })}
      >
        {people}
      </ChoiceFilter>
      <ChoiceFilter
        label={texts.managers}
        none={allOf(texts.managers)}
        value={filters.manager}
        onChange={(manager) => set({ manager })}
      >
        {people}
      </ChoiceFilter>
      <ChoiceFilter
        label={texts.status}
        none={allOf(texts.status)}
        value={filters.status}
        onChange={(status) => set({ status })}
      >
        <ColumnOptions columns={columns} />
      </ChoiceFilter>
      <ChoiceFilter
        label={texts.priority}
        none={allOf(texts.priority)}
        value={filters.priority}
        onChange={(priority) => set({ priority: priority as TaskFilters['priority'] })}
      >
        {taskPriorities.map((priority) => (
          <option key={priority} value={priority}>
            {texts[priority]}
          </option>
        ))}
      </ChoiceFilter>
      {flags.map((flag) => (
        <Checkbox
          key={flag}
          label={texts[flag]}
          checked={filters[flag] ?? false}
          onChange={(isOn) => set({ [flag]: isOn })}
        />
      ))}
      {Object.values(filters).some(Boolean) && (
        <ClearFilters label={texts.clear} onClear={() => plan.filters.set({})} />
      )}
    </div>
  );
}

type ChoiceFilterProps = {
  label: string;
  /** The choice that filters nothing. */
  none: string;
  value: string | undefined;
  onChange: (value: string) => void;
  children: ReactNode;
};

const ChoiceFilter = ({ label, none, value = '', onChange, children }: ChoiceFilterProps) => (
  <Select aria-label={label} value={value} onChange={({ target }) => onChange(target.value)}>
    <option value="">{none}</option>
    {children}
  </Select>
);
