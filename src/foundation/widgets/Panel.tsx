import { useId } from 'react';
import type { ReactNode } from 'react';
import { classNames } from './classNames';

type PanelProps = {
  /** Names the panel; without it the panel has no header. */
  title?: ReactNode;
  subtitle?: ReactNode;
  /** At the header's right end, such as the one main button. */
  action?: ReactNode;
  /** Below the title and still in the header, such as search and filters. */
  tools?: ReactNode;
  className?: string;
  children: ReactNode;
};

/** The card in which a screen's content stands. */
export function Panel({ title, subtitle, action, tools, className, children }: PanelProps) {
  const titleId = useId();
  return (
    <section
      className={classNames('Panel', className)}
      aria-labelledby={title ? titleId : undefined}
    >
      {title && (
        <div className="Panel-header">
          <div className="Panel-titles">
            <h2 className="Panel-title" id={titleId}>
              {title}
            </h2>
            {subtitle && <p className="Panel-subtitle">{subtitle}</p>}
          </div>
          {action}
          {tools && <div className="Panel-tools">{tools}</div>}
        </div>
      )}
      {children}
    </section>
  );
}
