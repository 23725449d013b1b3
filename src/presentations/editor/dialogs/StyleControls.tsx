import { type ComponentProps, type ReactNode, useState } from 'react';
import { Field } from '../../../foundation/widgets/fields/Field';
import { SelectField } from '../../../foundation/widgets/fields/SelectField';
import { TextField } from '../../../foundation/widgets/fields/TextField';
import { ColorField } from './ColorField';

/** Settings that belong together, under one name. */
export const StyleGroup = ({ label, children }: { label: string; children: ReactNode }) => (
  <fieldset className="StyleGroup">
    <legend className="StyleGroup-label">{label}</legend>
    <div className="StyleGroup-fields">{children}</div>
  </fieldset>
);

type NumberFieldProps = Pick<
  ComponentProps<typeof TextField>,
  'label' | 'min' | 'max' | 'step' | 'placeholder'
> & {
  value: number | undefined;
  /** An empty field is undefined. */
  onChange: (value: number | undefined) => void;
};

/** The bounds are those of the arrows; what is typed counts as it is. */
export function NumberField({ value, onChange, ...field }: NumberFieldProps) {
  // A default that comes back as soon as the field is empty would be in the way of typing.
  const [typed, setTyped] = useState<string | null>(null);
  return (
    <TextField
      {...field}
      type="number"
      value={typed ?? value ?? ''}
      onChange={({ target }) => {
        setTyped(target.value);
        onChange(target.value === '' ? undefined : Number(target.value));
      }}
      onBlur={() => setTyped(null)}
    />
  );
}

type OptionFieldProps<Value extends string | number> = {
  label: string;
  value: string | number | undefined;
  options: readonly Value[];
  /** Shown in place of a value. */
  names?: Partial<Record<Value, string>>;
  /** Names the choice that sets nothing. */
  inherit: string;
  className?: string;
  onChange: (value: Value | undefined) => void;
};

export function OptionField<Value extends string | number>({
  label,
  value,
  options,
  names,
  inherit,
  className,
  onChange,
}: OptionFieldProps<Value>) {
  const isOther = Boolean(value) && !options.some((option) => String(option) === String(value));
  return (
    <SelectField
      className={className}
      label={label}
      value={value ?? ''}
      onChange={({ target }) => onChange(options.find((option) => String(option) === target.value))}
    >
      <option value="">{inherit}</option>
      {isOther && <option>{value}</option>}
      {options.map((option) => (
        <option key={option} value={option}>
          {names?.[option] ?? option}
        </option>
      ))}
    </SelectField>
  );
}

type ColorSettingProps = {
  label: string;
  value: string;
  onChange: (color: string) => void;
  /** Beside the colour. */
  children?: ReactNode;
};

export const ColorSetting = ({ label, value, onChange, children }: ColorSettingProps) => (
  <Field label={label}>
    {(control) => (
      <span className="ColorSetting">
        <ColorField {...control} value={value} onChange={onChange} />
        {children}
      </span>
    )}
  </Field>
);
