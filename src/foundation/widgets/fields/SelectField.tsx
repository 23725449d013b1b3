import type { ComponentProps } from 'react';
import { Field } from './Field';
import type { FieldProps } from './Field';
import { Select } from './Select';

type SelectFieldProps = Omit<FieldProps, 'counter'> &
  Omit<ComponentProps<'select'>, 'id' | 'className'>;

export function SelectField({ label, hint, error, className, ...select }: SelectFieldProps) {
  return (
    <Field label={label} hint={hint} error={error} className={className}>
      {(control) => <Select {...select} {...control} />}
    </Field>
  );
}
