/*
 * Draws one page of the activity history: title with a count, search form, entries grouped by day,
 * and a pager. Search text, page number and entries come in as props, and every change goes back
 * through a callback, so the owner decides what is loaded. Entries pass through `ListState` to
 * `groupHistoryByDay`, and each day becomes a section of `HistoryItem` rows. `isBlank` separates
 * "nothing known yet" from "known to be empty", and the count and the list both follow it.
 */
import type { FormEvent } from 'react';
import { Link } from 'react-router';
import { useToday } from '../../foundation/format/useToday';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { profileHref } from '../../foundation/navigation/routes';
import { Button } from '../../foundation/widgets/Button';
import { ButtonLink } from '../../foundation/widgets/ButtonLink';
import { EmptyState } from '../../foundation/widgets/EmptyState';
import { ArrowLeft, Folder } from '../../foundation/widgets/icons';
import { ListState } from '../../foundation/widgets/lists/ListState';
import { Pager } from '../../foundation/widgets/lists/Pager';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { Spinner } from '../../foundation/widgets/Spinner';
import { AccountPage } from '../frame/AccountPage';
import { groupHistoryByDay, type HistoryEntry } from './groupHistoryByDay';
import { historyTexts } from './history.texts';
import { HistoryItem } from './HistoryItem';

type HistoryListViewProps = {
  language: UiLanguage;
  /**
   * The entries of the current page, in the order in which they are to be read. Grouping sees no
   * more than these, so a day that runs over a page break gets its heading on both pages.
   */
  items: readonly HistoryEntry[];
  /** How many entries match, over all pages. */
  total: number;
  /**
   * Counts from 1: going back is offered above 1, going on below `totalPages`.
   */
  page: number;
  /**
   * With 0 or 1 the pager is left out altogether.
   */
  totalPages: number;
  /**
   * What stands in the box, applied or not. `hasSearch` tells whether a search is in force.
   */
  searchInput: string;
  /** A search is applied. */
  hasSearch: boolean;
  /**
   * May be true while `items` still holds entries: they stay on show with a small spinner by the
   * count, while the search button and both pager directions are off.
   */
  loading: boolean;
  /** Empty while there is none. */
  error: string;
  onSearchInputChange: (text: string) => void;
  /**
   * Gets the form's submit event and has to call `preventDefault`, or the browser submits the form
   * itself and reloads the page. Enter works during a load too, so this can be called while
   * `loading` is true.
   */
  onSearch: (event: FormEvent) => void;
  /**
   * Serves both the search box and the button shown when a search finds nothing.
   */
  onClearSearch: () => void;
  onRetry: () => void;
  onPreviousPage: () => void;
  onNextPage: () => void;
};

/**
 * Kept outside the component, so that each render hands over the same array.
 */
const skeletonBars = ['35%', '80%', '50%'];

export function HistoryListView(props: HistoryListViewProps) {
  const { language, items, total, page, totalPages, searchInput, loading, error } = props;
  const texts = historyTexts[language];
  // Decides which headings read "today" and "yesterday"; a new value regroups the entries on the
  // next render.
  const today = useToday();
  // No entries during a load or after an error means that the answer is unknown: the list gets
  // null and the count a non-breaking space, which keeps its line from collapsing. No entries, no
  // load and no error is a real answer: the list gets the empty array and the count shows 0. With
  // 20 entries and an error this is false, so the entries are still passed on beside the error.
  const isBlank = items.length === 0 && (loading || error !== '');
  // Page 2 of 7 gives the word for "page" followed by "2/7".
  const position = `${texts.page} ${page}/${totalPages}`;
  // The live region around the count stays mounted and only its text changes, which lets screen
  // readers announce a new total; the spinner stands outside it. An entry without an id takes its
  // index within the day as key, which is enough because each day has its own list.
  return (
    <AccountPage
      className="HistoryPage"
      title={texts.title}
      back={
        <Link
          className="IconButton"
          to={profileHref()}
          aria-label={texts.backToProfile}
          title={texts.backToProfile}
        >
          <ArrowLeft size={18} aria-hidden />
        </Link>
      }
      text={
        <span className="HistoryPage-count">
          {/* Before the first answer, "0 activities" would be wrong. */}
          <span aria-live="polite">{isBlank ? '\u00a0' : texts.count(total)}</span>
          {loading && items.length > 0 && <Spinner size={12} label={texts.loading} />}
        </span>
      }
      tools={
        <form className="HistoryPage-search" onSubmit={props.onSearch}>
          {/* Enter goes by the form's first button; the disabled one would swallow it during a load. */}
          <input type="submit" hidden />
          <SearchBox
            label={texts.searchLabel}
            placeholder={texts.searchPlaceholder}
            value={searchInput}
            onChange={props.onSearchInputChange}
            clearLabel={texts.clearSearch}
            onClear={props.onClearSearch}
          />
          <Button type="submit" disabled={loading}>
            {texts.searchAction}
          </Button>
        </form>
      }
    >
      <ListState
        className="HistoryPage-list"
        items={isBlank ? null : items}
        isLoading={loading}
        error={error}
        retry={{ label: texts.retry, onClick: props.onRetry }}
        skeleton={
          <output className="Panel HistoryPage-skeleton" aria-label={texts.loading}>
            <Skeleton rows={5} bars={skeletonBars} />
          </output>
        }
        empty={<NoHistory {...props} />}
      >
        {(entries) =>
          groupHistoryByDay(entries, language, today).map(({ key, label, entries: ofDay }) => (
            <section key={key} className="HistoryDay">
              <h2 className="HistoryDay-title">{label}</h2>
              <ol className="Panel HistoryDay-entries">
                {ofDay.map((entry, index) => (
                  <HistoryItem key={entry.id ?? index} entry={entry} language={language} />
                ))}
              </ol>
            </section>
          ))
        }
      </ListState>
      {totalPages > 1 && (
        <Pager
          compact
          position={position}
          previousLabel={texts.previousPage}
          nextLabel={texts.nextPage}
          onPrevious={page > 1 && !loading && props.onPreviousPage}
          onNext={page < totalPages && !loading && props.onNextPage}
        />
      )}
    </AccountPage>
  );
}

function NoHistory({ language, hasSearch, onClearSearch }: HistoryListViewProps) {
  const texts = historyTexts[language];
  // Goes by the applied search, not by the text in the box: words typed but not yet submitted
  // still lead to the general message with its link to the dashboard.
  return hasSearch ? (
    <EmptyState
      icon={Folder}
      title={texts.emptyFilteredTitle}
      action={<Button onClick={onClearSearch}>{texts.clearSearch}</Button>}
    >
      {texts.emptyFilteredBody}
    </EmptyState>
  ) : (
    <EmptyState
      icon={Folder}
      title={texts.emptyTitle}
      action={<ButtonLink to="/dashboard">{texts.openProjects}</ButtonLink>}
    >
      {texts.emptyBody}
    </EmptyState>
  );
}
