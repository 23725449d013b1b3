import type { ComponentProps, ReactNode } from 'react';
import { Field } from './Field';
import type { FieldProps } from './Field';

type TextFieldProps = FieldProps &
  Omit<ComponentProps<'input'>, 'id' | 'className'> & {
    /** Inside the control at its end, such as the button that shows a password. */
    end?: ReactNode;
  };

export function TextField({
  label,
  hint,
  counter,
  error,
  className,
  end,
  ...input
}: TextFieldProps) {
  return (
    <Field label={label} hint={hint} counter={counter} error={error} className={className}>
      {(control) => (
        <span className="TextField-box" data-with-end={end ? true : undefined}>
          <input className="TextInput" {...input} {...control} />
          {end}
        </span>
      )}
    </Field>
  );
}
