/*
 * Heads the project list with its title and count, the switch for the filter panel, the choice
 * between grid and list, and the button for a new project. It holds no state: the switches send
 * changes of the view upwards and are drawn from the view that comes back.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import {
  type ProjectSidebarFilter,
  projectsSidebarTexts,
} from '../../foundation/projects/projectFilters';
import { Button } from '../../foundation/widgets/Button';
import {
  ChevronDown,
  LayoutGrid,
  List,
  Plus,
  SlidersHorizontal,
} from '../../foundation/widgets/icons';
import { Segmented } from '../../foundation/widgets/fields/Segmented';
import type { ChangeView, ProjectsHomeViewState } from '../viewState';
import { projectsHomeTexts } from './projectsHome.texts';

type ProjectsToolbarProps = {
  language: UiLanguage;
  sidebarFilter: ProjectSidebarFilter;
  /** Unknown while there is no list. */
  shownCount: number | undefined;
  view: ProjectsHomeViewState;
  onViewChange: ChangeView;
  /**
   * Has to equal the id of the filter panel, as aria-controls refers to it.
   */
  filterPanelId: string;
  onCreateProject: () => void;
};

export function ProjectsToolbar({
  language,
  sidebarFilter,
  shownCount,
  view,
  onViewChange,
  filterPanelId,
  onCreateProject,
}: ProjectsToolbarProps) {
  const texts = projectsHomeTexts[language];
  const showsAll = sidebarFilter === 'all';
  // One text feeds both the title element and the heading, so they can't differ. The filter 'all'
  // has a title of its own and a subtitle; the others take their sidebar text.
  const title = showsAll ? texts.allProjectsTitle : projectsSidebarTexts[language][sidebarFilter];
  // The count is compared with undefined because 0 is a valid count: an empty result shows "(0)",
  // while a list that isn't there shows no brackets at all.
  return (
    <header className="ProjectsToolbar">
      <title>{title}</title>
      <div className="ProjectsToolbar-titles">
        <h1 className="ScreenTitle">
          <span>{title}</span>{' '}
          {shownCount !== undefined && (
            <span className="ProjectsToolbar-count">{`(${shownCount})`}</span>
          )}
        </h1>
        {showsAll && <p className="ProjectsToolbar-subtitle">{texts.allProjectsSubtitle}</p>}
      </div>
      <Button
        icon={SlidersHorizontal}
        aria-expanded={view.filtersOpen}
        aria-controls={filterPanelId}
        onClick={() => onViewChange({ filtersOpen: !view.filtersOpen })}
      >
        {texts.filterToggle}
        <ChevronDown className="ProjectsToolbar-chevron" size={16} aria-hidden />
      </Button>
      <Segmented
        label={`${texts.gridView} / ${texts.listView}`}
        value={view.viewMode}
        options={[
          { value: 'grid', label: texts.gridView, icon: LayoutGrid, iconOnly: true },
          { value: 'list', label: texts.listView, icon: List, iconOnly: true },
        ]}
        onChange={(viewMode) => onViewChange({ viewMode })}
      />
      <Button
        className="ProjectsToolbar-new"
        variant="primary"
        icon={Plus}
        onClick={onCreateProject}
      >
        {texts.newProject}
      </Button>
    </header>
  );
}
