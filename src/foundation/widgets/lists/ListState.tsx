import type { ReactNode } from 'react';
import { Notice } from '../Notice';

type ListStateProps<Item> = {
  /** Null until the first answer. */
  items: readonly Item[] | null;
  isLoading: boolean;
  error?: string | null;
  retry?: { label: string; onClick: () => void };
  skeleton: ReactNode;
  /** For a list without rows. Tell whether there are none at all, or none that the filters leave. */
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
      {/* Always drawn: screen readers don't read a text that appears together with its live region. */}
      <div aria-live="polite">{!error && items?.length === 0 && empty}</div>
    </div>
  );
}
