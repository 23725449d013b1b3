import type { ComponentProps } from 'react';
import { classNames } from './classNames';
import type { Hue } from './hue';
import type { Icon } from './icons';
import { Spinner } from './Spinner';

type PillProps = ComponentProps<'span'> & {
  /** For a state. A pill for a mere fact has no hue, and is outlined. */
  hue?: Hue;
  icon?: Icon;
  /** A dot in the hue's solid colour before the text. */
  dot?: boolean;
  /** A spinner before the text: the state is still on its way. */
  busy?: boolean;
};

/** A short word about a thing: its status, category or count. */
export function Pill({
  hue,
  icon: IconShape,
  dot = false,
  busy = false,
  className,
  children,
  ...rest
}: PillProps) {
  return (
    <span {...rest} className={classNames('Pill', className)} data-hue={hue}>
      {dot && <span className="Pill-dot" />}
      {busy ? <Spinner size={12} /> : IconShape && <IconShape size={14} aria-hidden />}
      <span className="Pill-text">{children}</span>
    </span>
  );
}
