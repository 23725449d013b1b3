import type { ReactNode } from 'react';
import { Button } from '../Button';
import { classNames } from '../classNames';
import { IconButton } from '../IconButton';
import { ChevronLeft, ChevronRight } from '../icons';
import { Pill } from '../Pill';

type PagerProps = {
  /** Where the reader is, such as "2/5". */
  position: ReactNode;
  /** Which entries are shown, such as "11-20 / 43". */
  summary?: ReactNode;
  previousLabel: string;
  nextLabel: string;
  /** Left out on the first page. */
  onPrevious?: (() => void) | false;
  /** Left out on the last page. */
  onNext?: (() => void) | false;
  /** Arrows in place of the words, for a list that stands on the page itself. */
  compact?: boolean;
  className?: string;
};

/** Leads through the pages of a list. The caller counts them. */
export function Pager({
  position,
  summary,
  previousLabel,
  nextLabel,
  onPrevious,
  onNext,
  compact = false,
  className,
}: PagerProps) {
  if (compact) {
    const label = typeof position === 'string' ? position : undefined;
    return (
      <nav className={classNames('Pager', className)} data-compact aria-label={label}>
        {summary && <span className="Pager-summary">{summary}</span>}
        <IconButton
          icon={ChevronLeft}
          label={previousLabel}
          disabled={!onPrevious}
          onClick={onPrevious || undefined}
        />
        <span>{position}</span>
        <IconButton
          icon={ChevronRight}
          label={nextLabel}
          disabled={!onNext}
          onClick={onNext || undefined}
        />
      </nav>
    );
  }
  return (
    <div className={classNames('Pager', className)}>
      <span className="Pager-summary">{summary}</span>
      <Button size="small" disabled={!onPrevious} onClick={onPrevious || undefined}>
        {previousLabel}
      </Button>
      <Pill>{position}</Pill>
      <Button size="small" disabled={!onNext} onClick={onNext || undefined}>
        {nextLabel}
      </Button>
    </div>
  );
}
