import { useState } from 'react';
import type { ReactNode } from 'react';
import { ChevronRight } from '../icons';
import { MobileSheet } from '../dialogs/MobileSheet';

type SettingsSheetRowProps = {
  title: string;
  subtitle: string;
  backLabel: string;
  disabled?: boolean;
  children: ReactNode;
};

/** A row that opens its content in a sheet of the same title. */
export function SettingsSheetRow({
  title,
  subtitle,
  backLabel,
  disabled = false,
  children,
}: SettingsSheetRowProps) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <button
        type="button"
        className="SettingRow"
        disabled={disabled}
        aria-haspopup="dialog"
        onClick={() => setIsOpen(true)}
      >
        <span className="SettingRow-lines">
          <span className="SettingRow-label">{title}</span>
          <span className="SettingRow-subtitle">{subtitle}</span>
        </span>
        <ChevronRight size={18} aria-hidden />
      </button>
      {isOpen && (
        <MobileSheet title={title} backLabel={backLabel} onClose={() => setIsOpen(false)}>
          {children}
        </MobileSheet>
      )}
    </>
  );
}
