import type { generalTexts } from './general/general.texts';
import type { GeneralSettingsForm } from './general/generalForm';

/** What a phone edits in a sheet of its own, and the text that names it. */
export const settingsFields = {
  name: 'projectNameLabel',
  id: 'settingsIdLabel',
  avatar: 'settingsAvatarLabel',
  description: 'descriptionLabel',
  workspace_category: 'workspaceCategoryLabel',
  status: 'projectStatusLabel',
  deadline_at: 'deadlineLabel',
  access: 'settingsMobileAccessRow',
} satisfies Record<
  keyof GeneralSettingsForm | 'id' | 'avatar' | 'access',
  keyof (typeof generalTexts)['en']
>;

export type SettingsField = keyof typeof settingsFields;
