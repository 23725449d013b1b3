/*
 * Shows one page of decks as cards, with a pager when there is more than one page. The complete
 * list is sorted first and cut afterwards, and the cards are drawn from that cut. The page number
 * belongs to the caller: the pager's buttons only ask for another one through `onPage`. The
 * skeleton takes the grid's place during loading, with three empty cards and a label for screen
 * readers.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { PresentationItem } from '../../foundation/records/presentation';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { pageOf } from '../../foundation/widgets/lists/pageOf';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import type { PresentationActions } from './PresentationActionsMenu';
import { PresentationCard } from './PresentationCard';
import { type GenerationSort, sortGenerations } from './sortGenerations';

/**
 * With 9 decks or fewer there is one page and no pager; 20 decks make three pages.
 */
const decksPerPage = 9;

type DeckGridProps = PresentationActions & {
  /**
   * All decks, not just those of the page: the sort needs them, and their number is the total in
   * the pager's summary.
   */
  items: readonly PresentationItem[];
  sort: GenerationSort;
  page: number;
  onPage: (page: number) => void;
  /**
   * Not used here by name: it reaches each card within `actions`.
   */
  onPoint: () => void;
  language: UiLanguage;
};

/**
 * `actions` collects all props not named before it and is spread on every card, so a new action
 * needs no change here.
 */
export function DeckGrid({ items, sort, page, onPage, language, ...actions }: DeckGridProps) {
  // Sorting after the cut would only order the decks within a page.
  const sorted = sortGenerations(items, sort, { language, timeOf: (item) => item.created_at });
  const shown = pageOf(sorted, page, decksPerPage);
  // The pager counts from `shown.page`, not from the `page` prop, so its buttons agree with the
  // cards on screen. On the first page `onPrevious` is false instead of a function, and on the
  // last page `onNext` is.
  return (
    <>
      <ul className="DeckGrid">
        {shown.items.map((item) => (
          <li key={item.id}>
            <PresentationCard item={item} language={language} {...actions} />
          </li>
        ))}
      </ul>
      {shown.pageCount > 1 && (
        <Pager
          compact
          className="DeckGrid-pager"
          summary={`${shown.first}-${shown.last} / ${items.length}`}
          position={`${shown.page}/${shown.pageCount}`}
          previousLabel={workspaceTexts[language].prevPage}
          nextLabel={workspaceTexts[language].nextPage}
          onPrevious={shown.page > 1 && (() => onPage(shown.page - 1))}
          onNext={shown.page < shown.pageCount && (() => onPage(shown.page + 1))}
        />
      )}
    </>
  );
}

/** As high as cards, so that nothing moves when they come. */
export const DeckGridSkeleton = ({ label }: { label: string }) => (
  <>
    <output className="VisuallyHidden">{label}</output>
    <div className="DeckGrid" aria-hidden>
      {[0, 1, 2].map((place) => (
        <div key={place} className="Panel DeckCard DeckCard-skeleton">
          <span className="DeckCard-cover" />
        </div>
      ))}
    </div>
  </>
);
