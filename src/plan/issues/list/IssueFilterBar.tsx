import type { ReactNode } from 'react';
import { useStore } from '../../../foundation/stores/Store';
import { isComposing } from '../../../foundation/text/isComposing';
import { Button } from '../../../foundation/widgets/Button';
import { SearchBox } from '../../../foundation/widgets/SearchBox';
import { Select } from '../../../foundation/widgets/Select';
import { usePlan } from '../../state/PlanContext';
import { issueTypes } from '../fields/issueTypes';
import type { IssueFilters, IssueScope, IssueSort } from './issueFilters';
import { useIssueLists } from './IssueListsContext';
import { issueText } from '../texts/issueText';

const scopes: readonly IssueScope[] = ['all', 'assigned', 'created', 'mentioned'];
const sorts: readonly IssueSort[] = ['newest', 'activity'];

type Choice = { id: string; name: string };

/** Picks the issues that the list shows. */
export function IssueFilterBar() {
  const { plan, members, language } = usePlan();
  const lists = useIssueLists();
  const texts = issueText(language);
  const filters = useStore(lists.state, (state) => state.filters);
  const { labels, milestones } = useStore(lists.catalogs);
  const { schedules } = useStore(plan.versions);
  const tasks = useStore(lists.taskOptions.options);

  const people = members.map(({ user_id: id, name }) => ({ id, name }));
  const nameOfTitle = ({ id, title }: { id: string; title: string }) => ({ id, name: title });
  const { schedule_id: scheduleId } = filters;
  const taskChoices = tasks.filter((task) => !scheduleId || task.schedule_id === scheduleId);

  const choice = (
    key: Exclude<keyof IssueFilters, 'state' | 'sort' | 'scope' | 'q'>,
    label: string,
    choices: readonly Choice[],
  ) => (
    <FilterSelect
      label={label}
      value={filters[key] ?? ''}
      onChange={(id) => lists.filter({ [key]: id })}
      onFocus={
        key === 'task_id'
          ? () => void lists.taskOptions.loadIssueTaskOptions(scheduleId)
          : undefined
      }
    >
      <option value="">{texts.all}</option>
      {choices.map(({ id, name }) => (
        <option key={id} value={id}>
          {name}
        </option>
      ))}
    </FilterSelect>
  );

  return (
    <div className="PlanToolbar">
      <fieldset className="StatusTabs IssueScopes" aria-label={texts.issues}>
        {scopes.map((scope) => (
          <button
            key={scope}
            type="button"
            className="StatusTabs-tab"
            aria-pressed={scope === filters.scope}
            onClick={() => lists.filter({ scope })}
          >
            {texts[scope]}
          </button>
        ))}
      </fieldset>
      <IssueSearchBox />
      <div className="FilterRow">
        {choice('assignee_user_id', texts.assignees, people)}
        {choice('milestone_id', texts.milestone, milestones)}
        {choice('label_id', texts.labels, labels)}
        {choice(
          'issue_type',
          texts.type,
          issueTypes.map((type) => ({ id: type, name: texts[type] })),
        )}
        {choice('created_by', texts.author, people)}
        {choice('schedule_id', texts.schedule, schedules.map(nameOfTitle))}
        {choice('task_id', texts.task, taskChoices.map(nameOfTitle))}
        <Button size="small" variant="ghost" onClick={lists.clearFilters}>
          {texts.clear}
        </Button>
        <FilterSelect
          label={texts.sort}
          value={filters.sort}
          onChange={(sort) => lists.filter({ sort: sort as IssueSort })} // One of the options
        >
          {sorts.map((sort) => (
            <option key={sort} value={sort}>
              {texts[sort]}
            </option>
          ))}
        </FilterSelect>
      </div>
    </div>
  );
}

/** Apart from the filters, which need not be drawn anew at every key. */
function IssueSearchBox() {
  const texts = issueText(usePlan().language);
  const { search } = useIssueLists();
  return (
    <SearchBox
      label={texts.search}
      clearLabel={texts.clearSearch}
      value={useStore(search.text)}
      onChange={search.type}
      onCompositionStart={search.beginComposing}
      onCompositionEnd={({ currentTarget }) => search.endComposing(currentTarget.value)}
      onKeyDown={(event) => {
        if (event.key === 'Enter' && !isComposing(event)) search.apply();
      }}
    />
  );
}

type FilterSelectProps = {
  label: string;
  value: string;
  onChange: (value: string) => void;
  onFocus?: () => void;
  children: ReactNode;
};

const FilterSelect = ({ label, value, onChange, onFocus, children }: FilterSelectProps) => (
  <label className="FilterSelect">
    {label}
    <Select value={value} onFocus={onFocus} onChange={({ target }) => onChange(target.value)}>
      {children}
    </Select>
  </label>
);
