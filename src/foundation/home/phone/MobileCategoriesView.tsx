import { useState } from 'react';
import type { UiLanguage } from '../../language/uiLanguage';
import type { ProjectCategory } from '../../projects/projectCategories';
import { EmptyState } from '../../widgets/EmptyState';
import { FolderOpen } from '../../widgets/icons';
import { SearchBox } from '../../widgets/SearchBox';
import { Skeleton } from '../../widgets/Skeleton';
import { type CategoryGroup, countAbove, filterCategoryGroups } from '../projectGroups';
import { mobileCategoriesTexts } from './MobileCategoriesView.texts';
import type { StatusLabels } from './MobileProjectCard';
import { MobileProjectCards } from './MobileProjectCards';
import { MobileProjectsSkeleton } from './MobileProjectsSkeleton';

const groupTitleBar = ['40%'];

type MobileCategoriesViewProps = {
  language: UiLanguage;
  groups: readonly CategoryGroup[];
  loading: boolean;
  categoryLabels: Record<ProjectCategory, string>;
  statusLabels: StatusLabels;
};

/** All projects under the headings of their categories. */
export function MobileCategoriesView({
  language,
  groups,
  loading,
  categoryLabels,
  statusLabels,
}: MobileCategoriesViewProps) {
  const texts = mobileCategoriesTexts[language];
  const [search, setSearch] = useState('');
  const shown = filterCategoryGroups(groups, search, { labels: categoryLabels, language });

  return (
    <div className="MobileProjects velmio-mobile-projects">
      <h1 className="MobileProjects-title">{texts.title}</h1>
      <SearchBox
        label={texts.searchLabel}
        placeholder={texts.searchPlaceholder}
        value={search}
        onChange={setSearch}
      />
      {loading ? (
        <section className="CategoryGroup">
          <Skeleton bars={groupTitleBar} />
          <MobileProjectsSkeleton count={3} label={texts.loading} />
        </section>
      ) : (
        countAbove(shown).map(({ category, projects, above }) => (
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
      )}
      <div aria-live="polite">
        {!loading && shown.length === 0 && (
          <EmptyState
            icon={FolderOpen}
            title={groups.length === 0 ? texts.empty : texts.noResults}
          />
        )}
      </div>
    </div>
  );
}
