import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingSetupForm } from '../setup/meetingSetupForm';
import type { meetingSettingsCopy } from './meetingSettings.texts';

export type SettingsPartProps = {
  language: UiLanguage;
  /** The texts of the dialog that shows this part. */
  copy: (typeof meetingSettingsCopy)['en'];
  form: MeetingSetupForm;
  onChange: (fields: Partial<MeetingSetupForm>) => void;
};
