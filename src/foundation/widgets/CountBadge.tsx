import { classNames } from './classNames';

/**
 * A number of waiting things, as "9+" from ten on; nothing at 0. Screen readers skip it: the button that
 * carries it must tell the number itself.
 */
export function CountBadge({ count, className }: { count: number; className?: string }) {
  if (count <= 0) return null;
  return (
    <span className={classNames('CountBadge', className)} aria-hidden>
      {count > 9 ? '9+' : count}
    </span>
  );
}
