import type { ComponentProps } from 'react';
import { classNames } from './classNames';
import type { Icon } from './icons';
import { Spinner } from './Spinner';
import { useHeldFocus } from './focus/useHeldFocus';

export type ButtonLook = {
  /**
   * One `primary` a view. `danger` opens a deletion, `stop` confirms it or ends a recording; `confirm`
   * lets somebody in or brings something back. `fixed` says why there is no action, and is disabled.
   */
  variant?: 'primary' | 'secondary' | 'ghost' | 'danger' | 'stop' | 'confirm' | 'fixed';
  size?: 'small';
  icon?: Icon;
};

type ButtonProps = ComponentProps<'button'> &
  ButtonLook & {
    /** The button's work runs: it can't be pressed again, and a spinner takes the icon's place. */
    busy?: boolean;
  };

export function Button({
  variant = 'secondary',
  size,
  icon: IconShape,
  busy = false,
  disabled = false,
  className,
  children,
  ...rest
}: ButtonProps) {
  const press = useHeldFocus({ ...rest, disabled: disabled || busy });
  return (
    <button
      type="button"
      {...rest}
      {...press}
      className={classNames('Button', className)}
      data-variant={variant}
      data-size={size}
      aria-busy={busy || undefined}
    >
      {busy ? <Spinner /> : IconShape && <IconShape size={16} aria-hidden />}
      {/* Browsers that translate move bare texts: React could put no spinner before one. */}
      <span className="Button-text">{children}</span>
    </button>
  );
}
