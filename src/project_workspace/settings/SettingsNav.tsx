import { Trash2 } from '../../foundation/widgets/icons';
import { useWorkspace } from '../page/workspaceContext';
import { deletionTexts } from './deletion.texts';
import { sectionNames, type SettingsSection, settingsSections } from './settingsSections';
import { sectionLabels, sectionsLabel } from './settingsSections.texts';

type SettingsNavProps = {
  section: SettingsSection;
  onSelect: (section: SettingsSection) => void;
  onDelete: () => void;
};

/** The list of sections beside the open one. */
export function SettingsNav({ section, onSelect, onDelete }: SettingsNavProps) {
  const { language, canManageMembers } = useWorkspace();
  return (
    <nav className="SideNav SettingsNav" aria-label={sectionsLabel[language]}>
      {sectionNames.map((name) => {
        const { icon: IconShape } = settingsSections[name];
        return (
          <button
            key={name}
            type="button"
            className="SideNav-entry"
            aria-current={name === section || undefined}
            onClick={() => onSelect(name)}
          >
            <IconShape size={18} aria-hidden />
            {sectionLabels[language][name]}
          </button>
        );
      })}
      <hr className="SettingsNav-line" />
      <button
        type="button"
        className="SideNav-entry SettingsNav-delete"
        disabled={!canManageMembers}
        onClick={onDelete}
      >
        <Trash2 size={18} aria-hidden />
        {deletionTexts[language].settingsDeleteProject}
      </button>
    </nav>
  );
}
