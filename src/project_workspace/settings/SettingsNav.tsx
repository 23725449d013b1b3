import { useWorkspace } from '../page/workspaceContext';
import { sectionNames, type SettingsSection, settingsSections } from './settingsSections';
import { sectionLabels, sectionsLabel } from './settingsSections.texts';

type SettingsNavProps = {
  section: SettingsSection;
  onSelect: (section: SettingsSection) => void;
};

/** The list of sections beside the open one. */
export function SettingsNav({ section, onSelect }: SettingsNavProps) {
  const { language } = useWorkspace();
  return (
    <nav className="SettingsNav" aria-label={sectionsLabel[language]}>
      {sectionNames.map((name) => {
        const { icon: IconShape } = settingsSections[name];
        return (
          <button
            key={name}
            type="button"
            className="SettingsNav-entry"
            aria-current={name === section || undefined}
            onClick={() => onSelect(name)}
          >
            <IconShape size={18} aria-hidden />
            {sectionLabels[language][name]}
          </button>
        );
      })}
    </nav>
  );
}
