import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Field } from '../../foundation/widgets/fields/Field';
import { Notice } from '../../foundation/widgets/Notice';
import { AudioDeviceSelect } from '../setup/AudioDeviceSelect';
import type { AudioInputDevice } from '../setup/audioInputs';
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
};

/** The microphone of a new meeting. */
export function AudioDeviceField({ language, error, ...select }: AudioDeviceFieldProps) {
  const texts = audioDeviceTexts[language];
  return (
    <>
      <Field label={texts.label}>
        {(control) => (
          <AudioDeviceSelect
            {...control}
            {...select}
            emptyLabel={texts.defaultDevice}
            refreshLabel={texts.refresh}
          />
        )}
      </Field>
      {error && <Notice tone="warning">{error}</Notice>}
    </>
  );
}
