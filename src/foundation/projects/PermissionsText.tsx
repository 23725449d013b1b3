import './permissionsText.css';
import { LockKeyhole } from '../widgets/icons';
import type { UiLanguage } from '../ui_language/uiLanguage';
import { workspaceTexts } from './workspace.texts';

/** Tells whoever may not change a section why its fields are closed. */
export const PermissionsText = ({ language }: { language: UiLanguage }) => (
  <p className="PermissionsText">
    <LockKeyhole size={16} aria-hidden />
    {workspaceTexts[language].permissionsHint}
  </p>
);
