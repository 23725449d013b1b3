import type { ReactNode } from 'react';
import { Select } from '../../foundation/widgets/Select';

type FilterSelectProps = {
  label: string;
  value: string;
  onChange: (value: string) => void;
  onFocus?: () => void;
  children: ReactNode;
};

/** A choice that says within its frame what it is about. */
export const FilterSelect = ({ label, value, onChange, onFocus, children }: FilterSelectProps) => (
  <label className="FilterSelect">
    {label}
    <Select value={value} onFocus={onFocus} onChange={({ target }) => onChange(target.value)}>
      {children}
    </Select>
  </label>
);
