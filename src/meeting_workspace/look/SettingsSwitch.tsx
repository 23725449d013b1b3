import { useId } from 'react';
import type { ReactNode } from 'react';
import { Switch } from '../../foundation/widgets/fields/Switch';

type SettingsSwitchProps = {
  label: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
  /** Stands beside the switch, such as a field that belongs to it while it is on. */
  children?: ReactNode;
};

export function SettingsSwitch({ label, checked, onChange, children }: SettingsSwitchProps) {
  const id = useId();
  return (
    <div className="DisplaySettings-row">
      <label htmlFor={id}>{label}</label>
      {children}
      <Switch id={id} checked={checked} onChange={onChange} />
    </div>
  );
}
