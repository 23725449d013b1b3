import type { ComponentProps } from 'react';
import { classNames } from '../classNames';

type ColorInputProps = Omit<ComponentProps<'input'>, 'type' | 'value' | 'onChange'> & {
  /** As "#rrggbb". */
  value: string;
  onChange: (value: string) => void;
};

/** A round sample of a colour that opens the browser's own picker. */
export function ColorInput({ onChange, className, ...rest }: ColorInputProps) {
  return (
    <input
      {...rest}
      type="color"
      className={classNames('ColorInput', className)}
      onChange={({ target }) => onChange(target.value)}
    />
  );
}
