/*
 * Lists the scope filters and, under a heading of their own, the state filters as buttons, and
 * reports the one pressed. Both lists share a single selected value, so choosing a state takes the
 * place of a chosen scope and the two don't combine.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import {
  type ProjectSidebarFilter,
  projectScopeFilters,
  projectsSidebarTexts,
  projectStateFilters,
  stateFilterDotHues,
} from '../../foundation/projects/projectFilters';
import { scopeFilterIcons } from '../../foundation/projects/projectPictures';

type ProjectsSidebarProps = {
  language: UiLanguage;
  selected: ProjectSidebarFilter;
  hasCompany: boolean;
  onSelect: (filter: ProjectSidebarFilter) => void;
};

export function ProjectsSidebar({
  language,
  selected,
  hasCompany,
  onSelect,
}: ProjectsSidebarProps) {
  const texts = projectsSidebarTexts[language];
  // Without a company its scope is left out. useShownProjects turns a remembered 'company' into
  // 'all' for such a user, so the selection doesn't point at a missing entry.
  const scopes = projectScopeFilters.filter((scope) => scope !== 'company' || hasCompany);
  // Shared props for the buttons of both lists; undefined leaves aria-current off the entries that
  // aren't selected.
  const entry = (filter: ProjectSidebarFilter) => ({
    type: 'button' as const,
    className: 'SideNav-entry',
    'aria-current': filter === selected ? ('page' as const) : undefined,
    onClick: () => onSelect(filter),
  });

  return (
    <nav className="ProjectsSidebar" aria-label={texts.all}>
      <ul className="SideNav">
        {scopes.map((scope) => {
          const Icon = scopeFilterIcons[scope];
          return (
            <li key={scope}>
              <button {...entry(scope)}>
                <Icon size={18} aria-hidden />
                {texts[scope]}
              </button>
            </li>
          );
        })}
      </ul>
      <h2 className="ProjectsSidebar-heading">{texts.statusHeading}</h2>
      <ul className="SideNav">
        {projectStateFilters.map((state) => (
          <li key={state}>
            <button {...entry(state)}>
              <span className="ProjectsSidebar-dot" data-hue={stateFilterDotHues[state]} />
              {texts[state]}
            </button>
          </li>
        ))}
      </ul>
    </nav>
  );
}
