import type { generalTexts } from './general/general.texts';

/** What a phone edits in a sheet of its own, and the text that names it. */
export const settingsFields = {
  name: 'projectNameLabel',
  id: 'settingsIdLabel',
  avatar: 'settingsAvatarLabel',
  description: 'descriptionLabel',
  category: 'workspaceCategoryLabel',
  status: 'projectStatusLabel',
  deadline: 'deadlineLabel',
  access: 'settingsMobileAccessRow',
} satisfies Record<string, keyof (typeof generalTexts)['en']>;

export type SettingsField = keyof typeof settingsFields;
