import type { ReactNode } from 'react';
import type { WorkflowColumn } from '../../foundation/records/plan';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/Checkbox';
import { ChevronDown, SlidersHorizontal } from '../../foundation/widgets/icons';
import { Pill } from '../../foundation/widgets/Pill';
import { SearchBox } from '../../foundation/widgets/SearchBox';
import { Select } from '../../foundation/widgets/Select';
import { taskPriorities } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import type { TaskFilters } from '../state/ProjectPlan';
import { taskPlanText } from '../texts/taskPlan.texts';
import { FilterSelect } from '../widgets/FilterSelect';
import { scheduleTabTexts } from './scheduleTab.texts';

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
  const count = Object.values(others).filter(Boolean).length;
  return (
    <div className="TaskFilterBar">
      <SearchBox
        label={taskPlanText(language).keyword}
        value={keyword}
        onChange={(text) => plan.filters.patch({ keyword: text })}
      />
      <Button
        icon={SlidersHorizontal}
        aria-expanded={isPanelOpen}
        aria-controls={isPanelOpen ? panelId : undefined}
        onClick={onTogglePanel}
      >
        {scheduleTabTexts[language].filters}
        {count > 0 && <Pill hue="blue">{count}</Pill>}
        <ChevronDown className="PlanToolbar-chevron" size={16} aria-hidden />
      </Button>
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
        {columns.map(({ id: columnId, title }) => (
          <option key={columnId} value={columnId}>
            {title}
          </option>
        ))}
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
      <Button variant="ghost" onClick={() => plan.filters.set({})}>
        {texts.clear}
      </Button>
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
