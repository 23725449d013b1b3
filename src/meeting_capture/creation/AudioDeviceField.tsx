import type { UiLanguage } from '../../foundation/language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { Field } from '../../foundation/widgets/Field';
import { RefreshCw } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { Select } from '../../foundation/widgets/Select';
import type { AudioInputDevice } from '../audioInputs';
import { audioDeviceTexts } from './AudioDeviceField.texts';

type AudioDeviceFieldProps = {
  language: UiLanguage;
  devices: readonly AudioInputDevice[];
  /** Empty: the default input. */
  value: string;
  onChange: (deviceId: string) => void;
  isLoading: boolean;
  onRefresh: () => void;
  error: string;
  disabled?: boolean;
};

/** The microphone of a meeting, and a way to find one that was plugged in just now. */
export function AudioDeviceField({
  language,
  devices,
  value,
  onChange,
  isLoading,
  onRefresh,
  error,
  disabled = false,
}: AudioDeviceFieldProps) {
  const texts = audioDeviceTexts[language];
  return (
    <>
      <Field label={texts.label}>
        {(control) => (
          <span className="AudioDeviceField">
            <Select
              {...control}
              disabled={disabled}
              value={value}
              onChange={({ target }) => onChange(target.value)}
            >
              <option value="">{texts.defaultDevice}</option>
              {devices.map(({ deviceId, label }) => (
                <option key={deviceId} value={deviceId}>
                  {label}
                </option>
              ))}
            </Select>
            <Button icon={RefreshCw} busy={isLoading} disabled={disabled} onClick={onRefresh}>
              {texts.refresh}
            </Button>
          </span>
        )}
      </Field>
      {error && <Notice tone="warning">{error}</Notice>}
    </>
  );
}
