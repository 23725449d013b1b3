/*
 * Loads the history of the signed-in user page by page and hands it to HistoryListView with all
 * its handlers. usePagedList holds the items, the page and the search, while this page adds a
 * reload after a change of language and one on a repeated visit. The text in the search box and
 * the query applied to the list are separate values: submitting the form applies what the box
 * holds.
 */
import { type FormEvent, useEffect, useRef } from 'react';
import { useLocation } from 'react-router';
import './history/history.css';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import { usePagedList } from '../foundation/lists/usePagedList';
import { useVisit } from '../foundation/navigation/useVisit';
import { useAuth } from '../foundation/session/useAuth';
import { mobileShell } from '../foundation/shell/navItems';
import { useAppShellConfig } from '../foundation/shell/useAppShellConfig';
import type { HistoryEntry } from './history/groupHistoryByDay';
import { historyTexts } from './history/history.texts';
import { HistoryListView } from './history/HistoryListView';

const pageSize = 20;

/** What happened in all projects of the signed-in user. */
export function HistoryPage() {
  const { language } = useLanguage();
  const { isAuthenticated, requireAuth } = useAuth();
  useEffect(requireAuth, [requireAuth]);
  useAppShellConfig(mobileShell(language));

  const history = usePagedList<HistoryEntry>('/api/v1/history', {
    pageSize,
    enabled: isAuthenticated,
    visit: useLocation().key,
  });
  // `wantedPage` is both the page number the view shows and the one its buttons count from: on
  // page 3 they ask for 2 and 4.
  const { items, isLoading, error, reload, wantedPage, search, query } = history;

  // Begins as the language of the first render, so the effect does nothing on mount and the first
  // load isn't doubled.
  const loadedIn = useRef(language);
  useEffect(() => {
    if (loadedIn.current === language) return;
    loadedIn.current = language;
    // For unknown activities the server's own words are shown.
    void reload();
  }, [language, reload]);
  const visit = useVisit();
  useEffect(() => {
    // A count of 1 reloads nothing here, since the list loads by itself the first time.
    if (visit > 1) void reload();
  }, [visit, reload]);

  function turnTo(page: number) {
    history.goToPage(page);
    // The buttons stand below the list; what comes, or why it doesn't, is read from the top.
    window.scrollTo(0, 0);
  }

  return (
    <HistoryListView
      language={language}
      items={items ?? []}
      total={history.total}
      page={wantedPage}
      totalPages={history.pageCount}
      searchInput={search}
      hasSearch={query !== ''}
      loading={isLoading || !isAuthenticated}
      error={error ? historyTexts[language].error : ''}
      onSearchInputChange={history.setSearch}
      onSearch={(event: FormEvent) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault();
        history.applySearch(search);
      }}
      onClearSearch={() => {
        // Both are emptied, because the box shows `search` while `hasSearch` follows the applied
        // query.
        history.setSearch('');
        history.applySearch('');
      }}
      onRetry={() => void reload()}
      onPreviousPage={() => turnTo(wantedPage - 1)}
      onNextPage={() => turnTo(wantedPage + 1)}
    />
  );
}
