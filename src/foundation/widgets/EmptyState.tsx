import type { ReactNode } from 'react';
import { classNames } from './classNames';
import type { Icon } from './icons';

type EmptyStateProps = {
  icon: Icon;
  title: string;
  /** One line about what to do. */
  children?: ReactNode;
  /** At most one button. */
  action?: ReactNode;
  className?: string;
};

/** What a list says when it has nothing to show. */
export function EmptyState({
  icon: IconShape,
  title,
  children,
  action,
  className,
}: EmptyStateProps) {
  return (
    <div className={classNames('EmptyState', className)}>
      <span className="EmptyState-icon">
        <IconShape size={20} aria-hidden />
      </span>
      <p className="EmptyState-title">{title}</p>
      {children && <p className="EmptyState-text">{children}</p>}
      {action}
    </div>
  );
}
