import type { Texts } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { Trash2 } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { useWorkspace } from '../page/workspaceContext';
import { deletionTexts } from './deletion.texts';
import { ProjectFacts } from './ProjectFacts';

const projectInsightsTitle: Texts<string> = {
  en: 'Project Insights',
  ja: 'プロジェクトの状況',
  vi: 'Tình hình dự án',
};

/** Beside the open section: the project at a glance, and the way to delete it. */
export function ProjectSettingsAside({ onDelete }: { onDelete: () => void }) {
  const { language, canManageMembers } = useWorkspace();
  const texts = deletionTexts[language];
  return (
    <aside className="ProjectSettingsAside">
      <Panel title={projectInsightsTitle[language]}>
        <ProjectFacts withAccess />
      </Panel>
      <Panel title={texts.settingsDeleteTitle}>
        <div className="ProjectSettingsAside-deletion">
          <p>{texts.settingsDeleteDesc}</p>
          <Button variant="danger" icon={Trash2} disabled={!canManageMembers} onClick={onDelete}>
            {texts.settingsDeleteAction}
          </Button>
        </div>
      </Panel>
    </aside>
  );
}
