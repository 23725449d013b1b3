import { ChevronRight } from './icons';

type SettingValueRowProps = {
  label: string;
  value: string;
  disabled?: boolean;
  onClick: () => void;
};

/** A setting with its current value; a tap changes it elsewhere. */
export function SettingValueRow({ label, value, disabled = false, onClick }: SettingValueRowProps) {
  return (
    <button type="button" className="SettingRow" disabled={disabled} onClick={onClick}>
      <span className="SettingRow-label">{label}</span>
      <span className="SettingRow-value">{value}</span>
      <ChevronRight size={18} aria-hidden />
    </button>
  );
}
