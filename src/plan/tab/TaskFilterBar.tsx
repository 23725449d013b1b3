import type { ReactNode } from 'react';
import type { WorkflowColumn } from '../../foundation/records/plan';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/Checkbox';
import { SearchBox } from '../../foundation/widgets/SearchBox';
import { Select } from '../../foundation/widgets/Select';
import { taskPriorities } from '../rules/taskRules';
import { usePlan } from '../state/PlanContext';
import type { TaskFilters } from '../state/ProjectPlan';
import { taskPlanText } from '../texts/taskPlan.texts';
import { FilterSelect } from '../widgets/FilterSelect';

type TaskFilterBarProps = {
  columns: readonly WorkflowColumn[];
  /** How many of `total` tasks are left. */
  count: number;
  total: number;
};

const flags = ['overdue', 'dueWeek', 'blocked', 'unassigned'] as const;

/** Picks the tasks that the views show. */
export function TaskFilterBar({ columns, count, total }: TaskFilterBarProps) {
  const { plan, members, language } = usePlan();
  const texts = taskPlanText(language);
  const filters = useStore(plan.filters);
  const set = (fields: TaskFilters) => plan.filters.patch(fields);
  const allOf = (label: string) => `${label} · ${texts.all}`;
  const people = members.map(({ user_id: id, name }) => (
    <option key={id} value={id}>
      {name}
    </option>
  ));

  return (
    <>
      <SearchBox
        label={texts.keyword}
        value={filters.keyword ?? ''}
        onChange={(keyword) => set({ keyword })}
      />
      <div className="FilterRow">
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
          {columns.map(({ id, title }) => (
            <option key={id} value={id}>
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
      <p className="PlanToolbar-results" aria-live="polite">
        {texts.results}: {count}/{total}
      </p>
    </>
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
