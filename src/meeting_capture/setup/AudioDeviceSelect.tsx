import './AudioDeviceSelect.css';
import { Button } from '../../foundation/widgets/Button';
import type { FieldControl } from '../../foundation/widgets/fields/Field';
import { RefreshCw } from '../../foundation/widgets/icons';
import { Select } from '../../foundation/widgets/fields/Select';
import type { AudioInputDevice } from './audioInputs';

type AudioDeviceSelectProps = Partial<FieldControl> & {
  /** Names the list where no field with a label stands around it. */
  'aria-label'?: string;
  devices: readonly AudioInputDevice[];
  /** Id of the chosen device; empty for the first choice. */
  value: string;
  onChange: (deviceId: string) => void;
  /** Text of the first choice, which stands for no device. */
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
        {/* The chosen device was unplugged. Without an option for it, the first choice would
            look chosen, and could not be chosen any more. */}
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
