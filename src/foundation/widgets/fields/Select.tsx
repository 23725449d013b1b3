import type { ComponentProps } from 'react';
import { classNames } from '../classNames';
import { ChevronDown } from '../icons';

/** The browser's own select with our edge and chevron. */
export function Select({ className, ...select }: ComponentProps<'select'>) {
  return (
    <span className={classNames('Select', className)}>
      <select className="TextInput Select-control" {...select} />
      <ChevronDown size={16} aria-hidden />
    </span>
  );
}
