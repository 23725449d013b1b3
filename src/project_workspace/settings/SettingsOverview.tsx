import type { ReactNode } from 'react';
import { formatLongDay } from '../../foundation/format/dates';
import { categoryLabels } from '../../foundation/projects/projectCategories';
import { projectStatusLabel } from '../../foundation/projects/projectStatuses';
import {
  Activity,
  Flag,
  Folder,
  Hash,
  type Icon,
  Image,
  KeyRound,
  Shapes,
  TextAlignStart,
  Trash2,
} from '../../foundation/widgets/icons';
import { SettingsGroup } from '../../foundation/widgets/fields/SettingsGroup';
import { SettingValueRow } from '../../foundation/widgets/fields/SettingValueRow';
import { useWorkspace } from '../page/workspaceContext';
import { deletionTexts } from './deletion.texts';
import { DiscardEdits } from './DiscardEdits';
import { generalTexts } from './general/general.texts';
import { ProjectPicture } from './general/ProjectPicture';
import { OwnRole, ProjectFacts } from './ProjectFacts';
import { useSettings } from './settingsContext';
import { type SettingsField, settingsFields } from './settingsFields';
import { settingsOverviewTexts } from './SettingsOverview.texts';
import { sectionNames, type SettingsSection, settingsSections } from './settingsSections';
import { sectionLabels } from './settingsSections.texts';

type SettingsOverviewProps = {
  openField: (field: SettingsField) => void;
  openSection: (section: SettingsSection) => void;
  onDelete: () => void;
};

const fieldIcons = {
  name: Folder,
  id: Hash,
  avatar: Image,
  description: TextAlignStart,
  workspace_category: Shapes,
  status: Activity,
  deadline_at: Flag,
  access: KeyRound,
} satisfies Record<SettingsField, Icon>;

/** The phone's first page of settings: every value on a row, and the way to the other sections. */
export function SettingsOverview({ openField, openSection, onDelete }: SettingsOverviewProps) {
  const { project, language, canManageMembers } = useWorkspace();
  const { generalForm } = useSettings().general;
  const { values } = generalForm;
  const texts = settingsOverviewTexts[language];

  const fieldRow = (field: SettingsField, value: ReactNode) => (
    <SettingValueRow
      icon={fieldIcons[field]}
      label={generalTexts[language][settingsFields[field]]}
      value={value}
      stacked={field === 'description'}
      onClick={() => openField(field)}
    />
  );

  return (
    <div className="SettingsOverview">
      <SettingsGroup title={texts.settingsMobileInfoGroup}>
        {fieldRow('name', values.name || project.name)}
        {fieldRow('id', <code>{project.id}</code>)}
        {fieldRow('avatar', <ProjectPicture size="small" />)}
        {fieldRow(
          'description',
          values.description || project.description || texts.placeholderDescription,
        )}
      </SettingsGroup>
      <SettingsGroup title={texts.settingsMobileConfigGroup}>
        {fieldRow('workspace_category', categoryLabels[language][values.workspace_category])}
        {fieldRow('status', projectStatusLabel(values.status, language))}
        {fieldRow(
          'deadline_at',
          values.deadline_at
            ? formatLongDay(values.deadline_at, language)
            : generalTexts[language].settingsMobileUnset,
        )}
      </SettingsGroup>
      <DiscardEdits form={generalForm} />
      <SettingsGroup title={texts.settingsMobileAccessGroup}>
        {fieldRow('access', <OwnRole />)}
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
      </SettingsGroup>
      <SettingsGroup title={texts.settingsMobileInsightsGroup}>
        <ProjectFacts />
      </SettingsGroup>
      <SettingsGroup>
        <button
          type="button"
          className="SettingRow SettingsOverview-deletion"
          disabled={!canManageMembers}
          onClick={onDelete}
        >
          <Trash2 size={20} aria-hidden />
          {deletionTexts[language].settingsDeleteProject}
        </button>
      </SettingsGroup>
      <p className="SettingsOverview-hint">{deletionTexts[language].settingsDeleteDesc}</p>
    </div>
  );
}
