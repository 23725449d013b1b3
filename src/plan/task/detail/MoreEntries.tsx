import { useStore } from '../../../foundation/stores/Store';
import { Button } from '../../../foundation/widgets/Button';
import { Skeleton } from '../../../foundation/widgets/Skeleton';
import type { EntryPages } from '../../rules/EntryPages';

type MoreEntriesProps = {
  pages: Pick<EntryPages<{ id: string }>, 'getSnapshot' | 'subscribe' | 'loadMore'>;
  label: string;
  disabled: boolean;
};

/** What follows the entries read so far: the way to the next ones, also when they failed to come. */
export function MoreEntries({ pages, label, disabled }: MoreEntriesProps) {
  const { items, total, isLoading, failure } = useStore(pages);
  if (!items && !failure) return <Skeleton rows={2} />;
  if (!failure && (items?.length ?? 0) >= total) return null;
  return (
    <Button
      className="TaskDetail-more"
      variant="ghost"
      size="small"
      busy={isLoading}
      disabled={disabled}
      onClick={() => void pages.loadMore()}
    >
      {label}
    </Button>
  );
}
