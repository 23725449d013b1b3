/*
 * Offers search, category, status and order as controls over the view state, with two counts and a
 * button that clears them. The panel keeps no state: each control sends a change with its own
 * field only, and the new value comes back through `view`.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { categoryLabels, workspaceCategories } from '../../foundation/projects/projectCategories';
import {
  projectSortModes,
  projectSortTexts,
  sortModeTextKeys,
} from '../../foundation/projects/projectSorts';
import {
  normalizeProjectStatus,
  projectStatuses,
  statusLabels,
} from '../../foundation/projects/projectStatuses';
import type { Project } from '../../foundation/records/project';
import { Button } from '../../foundation/widgets/Button';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Select } from '../../foundation/widgets/fields/Select';
import { isProjectInMeeting } from '../shownProjects';
import {
  type ChangeView,
  clearedFilters,
  hasActiveFilters,
  type ProjectsHomeViewState,
} from '../viewState';
import { projectsHomeTexts } from './projectsHome.texts';

type Choice<Value extends string> = {
  label: string;
  value: Value;
  options: readonly (readonly [Value, string])[];
  onChange: (value: Value) => void;
};

/**
 * A select whose values keep their union type, so that the handlers below get a category, status
 * or sort mode and not just a string.
 */
function ChoiceOf<Value extends string>({ label, value, options, onChange }: Choice<Value>) {
  return (
    <Select
      aria-label={label}
      value={value}
      onChange={({ target }) => {
        // The browser hands back a plain string. Finding it among the options gives it its type
        // again without a cast, and a string that matches no option is ignored.
        const chosen = options.find(([option]) => option === target.value);
        if (chosen) onChange(chosen[0]);
      }}
    >
      {options.map(([option, text]) => (
        <option key={option} value={option}>
          {text}
        </option>
      ))}
    </Select>
  );
}

type ProjectFilterPanelProps = {
  /**
   * Must be the id that the toolbar's filter button names in aria-controls.
   */
  id: string;
  language: UiLanguage;
  view: ProjectsHomeViewState;
  onViewChange: ChangeView;
  /** Those that are shown; null while there is no list. */
  projects: readonly Project[] | null;
};

export function ProjectFilterPanel({
  id,
  language,
  view,
  onViewChange,
  projects,
}: ProjectFilterPanelProps) {
  // The "all" texts serve twice, as the spoken label of a select and as its first option. The
  // clear button follows hasActiveFilters: a search of blanks alone leaves it disabled, while an
  // order other than the default enables it. Clearing keeps the panel open, since clearedFilters
  // has no filtersOpen.
  const texts = projectsHomeTexts[language];
  const sortTexts = projectSortTexts[language];

  return (
    <div className="Panel ProjectFilterPanel" id={id}>
      <SearchBox
        className="ProjectFilterPanel-search"
        label={texts.projectSearchPlaceholder}
        value={view.search}
        onChange={(search) => onViewChange({ search })}
      />
      <ChoiceOf
        label={texts.allCategories}
        value={view.categoryFilter}
        options={[
          ['all', texts.allCategories],
          ...workspaceCategories.map(
            (category) => [category, categoryLabels[language][category]] as const,
          ),
        ]}
        onChange={(categoryFilter) => onViewChange({ categoryFilter })}
      />
      <ChoiceOf
        label={texts.allStatuses}
        value={view.statusFilter}
        options={[
          ['all', texts.allStatuses],
          ...projectStatuses.map((status) => [status, statusLabels[language][status]] as const),
        ]}
        onChange={(statusFilter) => onViewChange({ statusFilter })}
      />
      <ChoiceOf
        label={sortTexts.sortLabel}
        value={view.sortMode}
        options={projectSortModes.map((mode) => [
          mode,
          `${sortTexts.sortLabel}: ${sortTexts[sortModeTextKeys[mode]]}`,
        ])}
        onChange={(sortMode) => onViewChange({ sortMode })}
      />
      {projects && <Counts language={language} projects={projects} />}
      <Button
        variant="ghost"
        disabled={!hasActiveFilters(view)}
        onClick={() => onViewChange(clearedFilters)}
      >
        {texts.clearFilters}
      </Button>
    </div>
  );
}

/**
 * Counts only the projects it is given, so the numbers follow the filters.
 */
function Counts({ language, projects }: { language: UiLanguage; projects: readonly Project[] }) {
  const texts = projectsHomeTexts[language];
  // The status is normalized first, as on the card, so both read a stored value alike. The two
  // counts overlap: of three projects, one planning, one in a meeting and one both, the panel
  // tells 2 and 2.
  const planning = projects.filter(({ status }) => normalizeProjectStatus(status) === 'planning');
  return (
    <p className="ProjectFilterPanel-counts">
      <span>{`${planning.length} ${texts.planningProjectsLabel}`}</span>
      <span>{texts.activeProjectsCountLabel(projects.filter(isProjectInMeeting).length)}</span>
    </p>
  );
}
