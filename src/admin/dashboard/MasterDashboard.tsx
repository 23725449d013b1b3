/*
 * Draws the console's start page from a single dashboard answer: figures, pending users and a page
 * of history, with the requests panel in between. usePagedList fetches that answer and turns the
 * history's pages, so one reload serves the figures, the pending users and the history together.
 * Until an answer is there, an error state or placeholders take the whole page.
 */
import { usePagedList } from '../../foundation/lists/usePagedList';
import type { MasterDashboardSummary, MasterHistoryItem } from '../../foundation/records/master';
import { readRows } from '../../foundation/records/readRows';
import { Button } from '../../foundation/widgets/Button';
import { History, RefreshCw, Users } from '../../foundation/widgets/icons';
import type { AccountActions } from '../account/accountActions';
import type { IssuedPassword } from '../account/PasswordNotice';
import { masterPath } from '../lists/useMasterList';
import { MasterRequestsPanel } from '../requests/MasterRequestsPanel';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterUserRow } from '../users/MasterUserRow';
import { MasterEmptyState } from '../widgets/MasterEmptyState';
import { MasterErrorState } from '../widgets/MasterErrorState';
import { MasterPaginationBar } from '../widgets/MasterPaginationBar';
import { MasterSectionCard } from '../widgets/MasterSectionCard';
import { MasterSkeleton } from '../widgets/MasterSkeleton';
import { HistoryRow } from './HistoryRow';
import { StatCards } from './StatCards';

/**
 * Tells usePagedList where the rows and their total lie in the answer. Only the history is paged;
 * the pending users are read from the answer separately.
 */
const readHistory = ({ history }: MasterDashboardSummary) => ({
  items: readRows(history.items),
  total: history.pagination.total,
});

type MasterDashboardProps = {
  accounts: AccountActions;
  /**
   * Passed on to the requests panel only; the rows of pending users are drawn with showReset off.
   */
  onPasswordIssued: (issued: IssuedPassword) => void;
};

/** Figures, who waits for an administrator, and what happened lately. */
export function MasterDashboard({ accounts, onPasswordIssued }: MasterDashboardProps) {
  const { texts } = useMasterTexts();
  const { dashboard: own, common } = texts;
  // One answer brings everything, together with one page of the history.
  const {
    answer,
    items: events,
    isLoading,
    error,
    reload,
    goToPage,
  } = usePagedList<MasterHistoryItem, MasterDashboardSummary>(`${masterPath}/dashboard`, {
    pageSize: 8,
    readPage: readHistory,
  });

  // An error takes the whole page only while there is no answer. With one at hand its data stays
  // on screen, even if error is set.
  if (!answer && error)
    return (
      <MasterErrorState message={own.loadError} busy={isLoading} onRetry={() => void reload()} />
    );
  // Neither answer nor error: still loading. StatCards gets no stats here and so draws its
  // placeholders.
  if (!answer)
    return (
      <>
        <StatCards />
        <MasterSectionCard title={common.loadingData}>
          <MasterSkeleton rows={6} />
        </MasterSectionCard>
      </>
    );

  // From here on the answer is certain, but its stats may still be missing. The cards are then
  // left out, because StatCards without stats would look as if it were loading for good.
  const { stats, history } = answer;
  // Toggling one of these users hands reload to accounts.onToggle, so that the whole answer can be
  // read again after the change.
  const waiting = readRows(answer.pending_users);
  // History keys join type, id and time, so entries with the same id stay apart when their type or
  // time differs.
  return (
    <>
      {stats && <StatCards stats={stats} />}
      <MasterRequestsPanel pageSize={10} pendingOnly onPasswordIssued={onPasswordIssued} />
      <div className="MasterDashboard-halves">
        <MasterSectionCard
          title={own.pendingTitle}
          description={own.pendingDescription}
          action={
            <Button size="small" icon={RefreshCw} busy={isLoading} onClick={() => void reload()}>
              {common.refresh}
            </Button>
          }
        >
          {waiting.length > 0 ? (
            <ul className="ConsoleRows">
              {waiting.map((user) => (
                <MasterUserRow
                  key={user.id}
                  item={user}
                  busy={accounts.isBusy(user.id)}
                  currentUserId={accounts.currentUserId}
                  showReset={false}
                  onToggle={(target) => void accounts.onToggle(target, reload)}
                  onReset={accounts.onReset}
                />
              ))}
            </ul>
          ) : (
            <MasterEmptyState
              icon={Users}
              title={own.emptyPendingTitle}
              body={own.emptyPendingBody}
            />
          )}
        </MasterSectionCard>
        <MasterSectionCard title={own.historyTitle} description={own.historyDescription}>
          <div className="MasterListBody-rows" aria-busy={isLoading}>
            {events?.length ? (
              <ul className="ConsoleRows">
                {events.map((item) => (
                  <HistoryRow key={`${item.type}-${item.id}-${item.created_at}`} item={item} />
                ))}
              </ul>
            ) : (
              <MasterEmptyState
                icon={History}
                title={own.emptyHistoryTitle}
                body={own.emptyHistoryBody}
              />
            )}
          </div>
          <MasterPaginationBar meta={history.pagination} onPageChange={goToPage} />
        </MasterSectionCard>
      </div>
    </>
  );
}
