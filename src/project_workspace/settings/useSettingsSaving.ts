import { useState } from 'react';
import { detailText } from '../../foundation/api/failures';
import type { SettingsSuccess } from './SettingsStatus.texts';

export type SettingsStatus =
  | { tone: 'success'; key: SettingsSuccess }
  | { tone: 'error' | 'info'; text: string };

export type SettingsSaving = {
  isSaving: boolean;
  /** How the last save or copy went. */
  status: SettingsStatus | null;
  setStatus: (status: SettingsStatus | null) => void;
  /** Runs a save and reports on it. True when all of it succeeded. */
  save: (write: () => Promise<unknown>, report: SaveReport) => Promise<boolean>;
};

type SaveReport = {
  saved: SettingsSuccess;
  /** Where the server gives no reason. */
  failed: string;
};

export function useSettingsSaving(): SettingsSaving {
  const [isSaving, setIsSaving] = useState(false);
  const [status, setStatus] = useState<SettingsStatus | null>(null);

  async function save(write: () => Promise<unknown>, { saved, failed }: SaveReport) {
    setIsSaving(true);
    setStatus(null);
    try {
      await write();
      setStatus({ tone: 'success', key: saved });
      return true;
    } catch (error) {
      setStatus({ tone: 'error', text: detailText(error, failed) });
      return false;
    } finally {
      setIsSaving(false);
    }
  }

  return { isSaving, status, setStatus, save };
}
