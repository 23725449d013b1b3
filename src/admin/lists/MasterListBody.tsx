import type { ComponentProps, ReactNode } from 'react';
import { Notice } from '../../foundation/widgets/Notice';
import { masterErrorText } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterEmptyState } from '../widgets/MasterEmptyState';
import { MasterErrorState } from '../widgets/MasterErrorState';
import { MasterPaginationBar } from '../widgets/MasterPaginationBar';
import { MasterSkeleton } from '../widgets/MasterSkeleton';
import type { MasterList } from './useMasterList';

type MasterListBodyProps<Row> = {
  list: MasterList<Row>;
  /** What went wrong last, at loading or otherwise; a sentinel or the server's words. */
  error: string;
  /** Offers to load again while nothing was shown yet. */
  onRetry?: () => void;
  skeletonRows?: number;
  empty: ComponentProps<typeof MasterEmptyState>;
  paginated?: boolean;
  children: (rows: readonly Row[]) => ReactNode;
};

/** The states of a console list. Rows once shown stay, dimmed while they reload. */
export function MasterListBody<Row>({
  list,
  error,
  onRetry,
  skeletonRows = 6,
  empty,
  paginated = true,
  children,
}: MasterListBodyProps<Row>) {
  const { texts } = useMasterTexts();
  const { items, answer, isLoading } = list;
  const message = error && masterErrorText(error, texts);
  if (!items && message && onRetry)
    return <MasterErrorState message={message} busy={isLoading} onRetry={onRetry} />;

  // No rows are held, but of another page or search: what was asked for is still on its way.
  const isMoving = isLoading && items?.length === 0 && !list.fetchedAt;
  return (
    <>
      {message && (
        <Notice tone="error" className="MasterListBody-error">
          {message}
        </Notice>
      )}
      {((!items && !message) || isMoving) && <MasterSkeleton rows={skeletonRows} />}
      <div className="MasterListBody-rows" aria-busy={isLoading}>
        {items && items.length > 0 && children(items)}
        {/* Always there: what appears together with its live region is not read out. */}
        <div aria-live="polite">
          {items?.length === 0 && !message && !isMoving && <MasterEmptyState {...empty} />}
        </div>
      </div>
      {paginated && items && (
        <MasterPaginationBar meta={answer?.pagination} onPageChange={list.goToPage} />
      )}
    </>
  );
}
