/*
 * Draws the phone screen that lists projects by category and narrows them with a search of its
 * own. Groups come in from the parent, filterCategoryGroups cuts them down to the search, and
 * countAbove gives each remaining group its offset before the cards are drawn. Loading and failure
 * are decided by the parent; the search text is the only state here.
 */
import { useState } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectCategory } from '../../foundation/projects/projectCategories';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { FolderOpen } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import type { LoadFailure } from '../loadFailure';
import { type CategoryGroup, countAbove, filterCategoryGroups } from '../projectGroups';
import { mobileCategoriesTexts } from './MobileCategoriesView.texts';
import type { StatusLabels } from './MobileProjectCard';
import { MobileProjectCards } from './MobileProjectCards';
import { MobileProjectsSkeleton } from './MobileProjectsSkeleton';

/**
 * Kept outside the component, so the skeleton gets the same array on each render.
 */
const groupTitleBar = ['40%'];

type MobileCategoriesViewProps = {
  language: UiLanguage;
  groups: readonly CategoryGroup[];
  loading: boolean;
  /**
   * Null when nothing failed; spreading null into ListState then adds no props.
   */
  failure: LoadFailure | null;
  categoryLabels: Record<ProjectCategory, string>;
  statusLabels: StatusLabels;
};

/** All projects under the headings of their categories. */
export function MobileCategoriesView({
  language,
  groups,
  loading,
  failure,
  categoryLabels,
  statusLabels,
}: MobileCategoriesViewProps) {
  const texts = mobileCategoriesTexts[language];
  const [search, setSearch] = useState('');
  // Worked out anew on each render from the untouched groups, so clearing the search brings them
  // all back.
  const shown = filterCategoryGroups(groups, search, { labels: categoryLabels, language });

  // ListState gets null while loading or failed, so an empty array stands only for a finished load
  // with nothing to show. The empty text then depends on the unfiltered groups: none at all means
  // no projects yet, otherwise the search found nothing. The count beside a heading is that of the
  // projects left over: if 2 of 5 match by name it says 2, and if the label itself matches it says
  // 5.
  return (
    <div className="MobileProjects velmio-mobile-projects">
      <title>{texts.title}</title>
      <h1 className="ScreenTitle MobileProjects-title">{texts.title}</h1>
      <SearchBox
        label={texts.searchLabel}
        placeholder={texts.searchPlaceholder}
        value={search}
        onChange={setSearch}
      />
      <ListState
        {...failure}
        className="CategoryGroups"
        items={loading || failure ? null : shown}
        isLoading={loading}
        skeleton={
          <section className="CategoryGroup">
            <Skeleton bars={groupTitleBar} />
            <MobileProjectsSkeleton count={3} label={texts.loading} />
          </section>
        }
        empty={
          <EmptyState
            icon={FolderOpen}
            title={groups.length === 0 ? texts.empty : texts.noResults}
          />
        }
      >
        {(found) =>
          countAbove(found).map(({ category, projects, above }) => (
            <section key={category} className="CategoryGroup">
              <h2 className="CategoryGroup-title">
                {categoryLabels[category]}{' '}
                <span className="CategoryGroup-count">{projects.length}</span>
              </h2>
              <MobileProjectCards
                projects={projects}
                language={language}
                statusLabels={statusLabels}
                view={search}
                above={above}
              />
            </section>
          ))
        }
      </ListState>
    </div>
  );
}
