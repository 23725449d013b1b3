import type { UiLanguage } from '../../foundation/language/uiLanguage';
import type { MeetingSetupForm } from '../meetingSetupForm';

export type SettingsPartProps = {
  language: UiLanguage;
  form: MeetingSetupForm;
  onChange: (fields: Partial<MeetingSetupForm>) => void;
};
