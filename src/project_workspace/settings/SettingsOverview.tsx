import type { ReactNode } from 'react';
import { formatLongDay } from '../../foundation/format/dates';
import {
  categoryLabels,
  normalizeProjectCategory,
} from '../../foundation/projects/projectCategories';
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

type FieldGroup = 'info' | 'config' | 'access';

/** In the order of the page. */
const fieldRows = {
  name: { group: 'info', icon: Folder },
  id: { group: 'info', icon: Hash },
  avatar: { group: 'info', icon: Image },
  description: { group: 'info', icon: TextAlignStart },
  workspace_category: { group: 'config', icon: Shapes },
  status: { group: 'config', icon: Activity },
  deadline_at: { group: 'config', icon: Flag },
  access: { group: 'access', icon: KeyRound },
} satisfies Record<SettingsField, { group: FieldGroup; icon: Icon }>;

const fieldNames = Object.keys(fieldRows) as SettingsField[]; // the keys of the table above

/** The phone's first page of settings: every value on a row, and the way to the other sections. */
export function SettingsOverview({ openField, openSection, onDelete }: SettingsOverviewProps) {
  const { project, language, canManageMembers } = useWorkspace();
  const { generalForm, unsaved } = useSettings().general;
  const { values } = generalForm;
  const texts = settingsOverviewTexts[language];

  const shown: Record<SettingsField, ReactNode> = {
    name: values.name || project.name,
    id: <code>{project.id}</code>,
    avatar: <ProjectPicture size="small" />,
    description: values.description || project.description || texts.placeholderDescription,
    workspace_category:
      categoryLabels[language][normalizeProjectCategory(values.workspace_category)],
    status: projectStatusLabel(values.status, language),
    deadline_at: values.deadline_at
      ? formatLongDay(values.deadline_at, language)
      : generalTexts[language].settingsMobileUnset,
    access: <OwnRole />,
  };
  const rowsOf = (group: FieldGroup) =>
    fieldNames
      .filter((field) => fieldRows[field].group === group)
      .map((field) => (
        <SettingValueRow
          key={field}
          icon={fieldRows[field].icon}
          label={generalTexts[language][settingsFields[field]]}
          value={shown[field]}
          stacked={field === 'description'}
          onClick={() => openField(field)}
        />
      ));

  return (
    <div className="SettingsOverview">
      <SettingsGroup title={texts.settingsMobileInfoGroup}>{rowsOf('info')}</SettingsGroup>
      <SettingsGroup title={texts.settingsMobileConfigGroup}>{rowsOf('config')}</SettingsGroup>
      <DiscardEdits form={unsaved} />
      <SettingsGroup title={texts.settingsMobileAccessGroup}>
        {rowsOf('access')}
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
