import type { ComponentProps } from 'react';
import { Field } from './Field';
import type { FieldProps } from './Field';

type TextAreaFieldProps = FieldProps & Omit<ComponentProps<'textarea'>, 'id' | 'className'>;

export function TextAreaField({
  label,
  hint,
  counter,
  error,
  className,
  ...textarea
}: TextAreaFieldProps) {
  return (
    <Field label={label} hint={hint} counter={counter} error={error} className={className}>
      {(control) => <textarea className="TextInput" rows={4} {...textarea} {...control} />}
    </Field>
  );
}
