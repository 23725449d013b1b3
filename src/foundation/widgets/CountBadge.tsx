import { classNames } from './classNames';

/** How many wait, at most "9+". Nothing at 0. Name the number in the button that carries it. */
export function CountBadge({ count, className }: { count: number; className?: string }) {
  if (count <= 0) return null;
  return (
    <span className={classNames('CountBadge', className)} aria-hidden>
      {count > 9 ? '9+' : count}
    </span>
  );
}
