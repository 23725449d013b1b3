import type { ComponentProps } from 'react';
import { classNames } from './classNames';
import type { Icon } from './icons';
import { Spinner } from './Spinner';
import { useHeldFocus } from './focus/useHeldFocus';

type IconButtonProps = Omit<ComponentProps<'button'>, 'children'> & {
  /** The button's accessible name, and its tooltip where there is no `title`. */
  label: string;
  icon: Icon;
  /** 28 px instead of 32, for panels; on phones both are 44 px. */
  size?: 'small';
  busy?: boolean;
};

export function IconButton({
  label,
  title = label,
  icon: IconShape,
  size,
  busy = false,
  disabled = false,
  className,
  ...rest
}: IconButtonProps) {
  const press = useHeldFocus({ ...rest, disabled: disabled || busy });
  return (
    <button
      type="button"
      {...rest}
      {...press}
      className={classNames('IconButton', className)}
      data-size={size}
      aria-label={label}
      title={title}
      aria-busy={busy || undefined}
    >
      {busy ? <Spinner /> : <IconShape size={size === 'small' ? 16 : 18} aria-hidden />}
    </button>
  );
}
