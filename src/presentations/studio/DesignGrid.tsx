/*
 * Lists a project's designs as cards, sorted and cut into pages. The whole list is sorted first
 * and one page of it is then taken, with the pager shown only if there is more than one. Page,
 * order and copied design belong to the parent; the grid merely reports a wanted page through
 * onPage.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Design } from '../../foundation/records/presentation';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { pageOf } from '../../foundation/widgets/lists/pageOf';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { type GenerationSort, sortGenerations } from '../decks/sortGenerations';
import { DesignCard } from './DesignCard';

/**
 * An eleventh design is what makes the pager appear.
 */
const designsPerPage = 10;

type DesignGridProps = {
  items: readonly Design[];
  sort: GenerationSort;
  /**
   * Counted from 1, as the pager's limits show.
   */
  page: number;
  onPage: (page: number) => void;
  language: UiLanguage;
  /**
   * Null while no card is to show its copy as done.
   */
  copiedId: string | null;
  onView: (design: Design) => void;
  onCopy: (design: Design) => void;
};

/**
 * The rest, "actions", holds onView and onCopy and goes to each card unchanged; a prop added to
 * the type but not taken out here would go along.
 */
export function DesignGrid({
  items,
  sort,
  page,
  onPage,
  language,
  copiedId,
  ...actions
}: DesignGridProps) {
  const texts = workspaceTexts[language];
  // Designs without an update time are sorted by their creation instead.
  const timeOf = (design: Design) => design.updated_at || design.created_at;
  // Sorting after paging would order only the ten cards in view. Below, the pager reckons from
  // shown.page and not from the page asked for, so its numbers and limits fit the cards on
  // display.
  const shown = pageOf(sortGenerations(items, sort, { language, timeOf }), page, designsPerPage);
  return (
    <>
      <ul className="DesignGrid">
        {shown.items.map((design) => (
          <li key={design.id}>
            <DesignCard
              design={design}
              language={language}
              isCopied={design.id === copiedId}
              {...actions}
            />
          </li>
        ))}
      </ul>
      {shown.pageCount > 1 && (
        <Pager
          compact
          className="DesignGrid-pager"
          summary={`${texts.paginationSummary} ${shown.first}-${shown.last} / ${items.length}`}
          position={`${shown.page}/${shown.pageCount}`}
          previousLabel={texts.prevPage}
          nextLabel={texts.nextPage}
          onPrevious={shown.page > 1 && (() => onPage(shown.page - 1))}
          onNext={shown.page < shown.pageCount && (() => onPage(shown.page + 1))}
        />
      )}
    </>
  );
}
