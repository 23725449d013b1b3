import { useEffect, useRef } from 'react';
import type { ComponentProps, ReactNode } from 'react';
import { classNames } from '../classNames';

type CheckboxProps = Omit<ComponentProps<'input'>, 'type' | 'onChange'> & {
  /** Without it, name the box by `aria-label`. */
  label?: ReactNode;
  checked: boolean;
  /** For a box that ticks a whole list: some of the list is ticked. */
  mixed?: boolean;
  onChange: (checked: boolean) => void;
};

export function Checkbox({
  label,
  checked,
  mixed = false,
  onChange,
  className,
  ...input
}: CheckboxProps) {
  const box = useRef<HTMLInputElement>(null);
  useEffect(() => {
    if (box.current) box.current.indeterminate = mixed;
  }, [mixed]);
  return (
    <label className={classNames('Checkbox', className)}>
      <input
        {...input}
        ref={box}
        className="Checkbox-box"
        type="checkbox"
        checked={checked}
        onChange={(event) => onChange(event.target.checked)}
      />
      {label}
    </label>
  );
}
