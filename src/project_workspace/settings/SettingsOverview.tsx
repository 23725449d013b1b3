import { SettingValueRow } from '../../foundation/widgets/SettingValueRow';
import { useWorkspace } from '../page/workspaceContext';
import { sectionNames, type SettingsSection, settingsSections } from './settingsSections';
import { sectionLabels } from './settingsSections.texts';

type SettingsOverviewProps = { openSection: (section: SettingsSection) => void };

/** The phone's first page of settings: every value on a row, and the way to the other sections. */
export function SettingsOverview({ openSection }: SettingsOverviewProps) {
  const { language } = useWorkspace();
  return (
    <div className="SettingsOverview">
      <div className="SettingsOverview-rows">
        {sectionNames
          .filter((name) => name !== 'general')
          .map((name) => (
            <SettingValueRow
              key={name}
              icon={settingsSections[name].icon}
              label={sectionLabels[language][name]}
              onClick={() => openSection(name)}
            />
          ))}
      </div>
    </div>
  );
}
