import type { ReactNode } from 'react';
import { Select } from '../../foundation/widgets/fields/Select';

type FilterSelectProps = {
  label: ReactNode;
  value: string;
  onChange: (value: string) => void;
  onFocus?: () => void;
  /** In place of a chosen value that is offered no more: what filters must be seen. */
  gone?: string | false;
  children: ReactNode;
};

/** A choice that says within its frame what it is about. */
export const FilterSelect = ({
  label,
  value,
  onChange,
  onFocus,
  gone,
  children,
}: FilterSelectProps) => (
  <label className="FilterSelect">
    {label}
    <Select value={value} onFocus={onFocus} onChange={({ target }) => onChange(target.value)}>
      {children}
      {gone && <option value={value}>{gone}</option>}
    </Select>
  </label>
);
