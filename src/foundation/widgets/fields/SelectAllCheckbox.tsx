import { Checkbox } from './Checkbox';

type SelectAllCheckboxProps = {
  totalCount: number;
  selectedCount: number;
  disabled?: boolean;
  selectAllLabel: string;
  clearAllLabel: string;
  /** Gets true for all, false for none. */
  onToggle: (all: boolean) => void;
  className?: string;
};

/** Ticks a whole list or clears it. The box is mixed while only a part of the list is ticked. */
export function SelectAllCheckbox({
  totalCount,
  selectedCount,
  disabled = false,
  selectAllLabel,
  clearAllLabel,
  onToggle,
  className,
}: SelectAllCheckboxProps) {
  const isAll = totalCount > 0 && selectedCount >= totalCount;
  const label = isAll ? clearAllLabel : selectAllLabel;
  return (
    <Checkbox
      className={className}
      checked={isAll}
      mixed={selectedCount > 0 && !isAll}
      disabled={disabled || totalCount === 0}
      aria-label={label}
      title={label}
      onChange={() => onToggle(!isAll)}
    />
  );
}
