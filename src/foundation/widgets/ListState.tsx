import type { ReactNode } from 'react';
import { Notice } from './Notice';

type ListStateProps<Item> = {
  /** Null until the first answer. */
  items: readonly Item[] | null;
  isLoading: boolean;
  error?: string | null;
  retry?: { label: string; onClick: () => void };
  skeleton: ReactNode;
  /** Say whether there is nothing at all or nothing that matches. */
  empty: ReactNode;
  children: (items: readonly Item[]) => ReactNode;
  className?: string;
};

/** The states every list goes through. Rows once shown stay while the list reloads or fails to. */
export function ListState<Item>({
  items,
  isLoading,
  error,
  retry,
  skeleton,
  empty,
  children,
  className,
}: ListStateProps<Item>) {
  return (
    <div className={className} aria-busy={isLoading}>
      {error && (
        <Notice tone="error" className="ListState-error" action={retry}>
          {error}
        </Notice>
      )}
      {items && items.length > 0 && children(items)}
      {!error && !items && skeleton}
      {/* Always there: what appears together with its live region is not read out. */}
      <div aria-live="polite">{!error && items?.length === 0 && empty}</div>
    </div>
  );
}
