import type { ReactNode } from 'react';
import { ChevronRight, type Icon } from '../icons';

type SettingValueRowProps = {
  icon?: Icon;
  label: string;
  value?: ReactNode;
  /** The value stands below the label, on two lines at most. */
  stacked?: boolean;
  disabled?: boolean;
  onClick: () => void;
};

/** A setting with its current value. A tap opens the place where the value can be changed. */
export function SettingValueRow({
  icon: IconShape,
  label,
  value,
  stacked = false,
  disabled = false,
  onClick,
}: SettingValueRowProps) {
  return (
    <button type="button" className="SettingRow" disabled={disabled} onClick={onClick}>
      {IconShape && <IconShape size={20} aria-hidden />}
      <span className="SettingRow-content" data-stacked={stacked || undefined}>
        <span className="SettingRow-label">{label}</span>
        <span className="SettingRow-value">{value}</span>
      </span>
      <ChevronRight size={18} aria-hidden />
    </button>
  );
}
