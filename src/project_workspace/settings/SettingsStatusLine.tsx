import { useWorkspace } from '../page/workspaceContext';
import { useSettings } from './settingsContext';
import { settingsStatusTexts } from './SettingsStatus.texts';
import { StatusLine } from '../../foundation/widgets/StatusLine';

/** How the last save of a section went. */
export function SettingsStatusLine() {
  const { status } = useSettings();
  const { language } = useWorkspace();
  if (!status) return null;
  return (
    <StatusLine tone={status.tone}>
      {status.tone === 'success' ? settingsStatusTexts[language][status.key] : status.text}
    </StatusLine>
  );
}
