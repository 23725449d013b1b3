import './AudioDeviceSelect.css';
import { Button } from '../foundation/widgets/Button';
import type { FieldControl } from '../foundation/widgets/Field';
import { RefreshCw } from '../foundation/widgets/icons';
import { Select } from '../foundation/widgets/Select';
import type { AudioInputDevice } from './audioInputs';

type AudioDeviceSelectProps = Partial<FieldControl> & {
  /** Where no field names it. */
  'aria-label'?: string;
  devices: readonly AudioInputDevice[];
  /** Empty: none of them. */
  value: string;
  onChange: (deviceId: string) => void;
  /** The first choice, with the empty value. */
  emptyLabel: string;
  refreshLabel: string;
  isLoading: boolean;
  onRefresh: () => void;
  disabled?: boolean;
};

/** Chooses a microphone, and finds one that was plugged in just now. */
export function AudioDeviceSelect({
  devices,
  value,
  onChange,
  emptyLabel,
  refreshLabel,
  isLoading,
  onRefresh,
  disabled = false,
  ...control
}: AudioDeviceSelectProps) {
  const isListed = !value || devices.some(({ deviceId }) => deviceId === value);
  return (
    <span className="AudioDeviceSelect">
      <Select
        {...control}
        disabled={disabled}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      >
        {/* A device that is gone: React would show the first choice, which then can't be chosen. */}
        {!isListed && (
          <option value={value} hidden>
            –
          </option>
        )}
        <option value="">{emptyLabel}</option>
        {devices.map(({ deviceId, label }) => (
          <option key={deviceId} value={deviceId}>
            {label}
          </option>
        ))}
      </Select>
      <Button icon={RefreshCw} busy={isLoading} disabled={disabled} onClick={onRefresh}>
        {refreshLabel}
      </Button>
    </span>
  );
}
