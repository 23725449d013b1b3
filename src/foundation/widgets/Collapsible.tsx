import { useId } from 'react';
import type { ReactNode } from 'react';
import { classNames } from './classNames';
import { ChevronDown } from './icons';
import { type OpenProps, useOpen } from './useOpen';

type CollapsibleProps = OpenProps & {
  title: ReactNode;
  /** Counts only without `open`, by which the caller decides. */
  isOpenAtFirst?: boolean;
  className?: string;
  children: ReactNode;
};

/** A heading that shows and hides the content below it. */
export function Collapsible({
  title,
  isOpenAtFirst,
  className,
  children,
  ...openProps
}: CollapsibleProps) {
  const [isOpen, setOpen] = useOpen(openProps, isOpenAtFirst);
  const contentId = useId();
  return (
    <div className={classNames('Collapsible', className)}>
      <button
        type="button"
        className="Collapsible-button"
        aria-expanded={isOpen}
        aria-controls={isOpen ? contentId : undefined}
        onClick={() => setOpen(!isOpen)}
      >
        <span className="Collapsible-title">{title}</span>
        <ChevronDown className="Collapsible-chevron" size={18} aria-hidden />
      </button>
      {isOpen && (
        <div className="Collapsible-content" id={contentId}>
          {children}
        </div>
      )}
    </div>
  );
}
