import type { ComponentProps } from 'react';
import { classNames } from '../classNames';

type SwitchProps = Omit<ComponentProps<'button'>, 'onChange' | 'children'> & {
  checked: boolean;
  onChange: (checked: boolean) => void;
};

/** Turns something on or off at once. Name it by `aria-label`, or by a label that points at its `id`. */
export function Switch({ checked, onChange, className, ...rest }: SwitchProps) {
  return (
    <button
      type="button"
      {...rest}
      className={classNames('Switch', className)}
      role="switch"
      aria-checked={checked}
      onClick={() => onChange(!checked)}
    />
  );
}
