import { createContext, useContext } from 'react';
import type { GeneralSettings } from './general/useGeneralSettings';
import type { SettingsSaving } from './useSettingsSaving';

/** What the sections share: one save at a time with one status line, and the general form. */
export type Settings = SettingsSaving & { general: GeneralSettings };

export const SettingsContext = createContext<Settings | null>(null);

export function useSettings(): Settings {
  const settings = useContext(SettingsContext);
  if (!settings) throw new Error('useSettings must be used in the settings of a project');
  return settings;
}
