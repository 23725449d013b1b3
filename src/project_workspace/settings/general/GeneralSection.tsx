import { SelectField } from '../../../foundation/widgets/fields/SelectField';
import { TextAreaField } from '../../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../../foundation/widgets/fields/TextField';
import {
  categoryLabels,
  normalizeProjectCategory,
  workspaceCategories,
} from '../../../foundation/projects/projectCategories';
import { projectStatuses, statusLabels } from '../../../foundation/projects/projectStatuses';
import { useWorkspace } from '../../page/workspaceContext';
import { useSettings } from '../settingsContext';
import { SettingsForm } from '../SettingsForm';
import { generalTexts } from './general.texts';
import { longestDescription } from './generalForm';
import { PictureChooser } from './PictureChooser';

/** What a project is called, looks like, and where it stands. */
export function GeneralSection() {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const { generalForm, unsaved, saveGeneralSettings } = useSettings().general;
  const texts = generalTexts[language];
  const { values, edit } = generalForm;
  const disabled = !isOwnerOrAdmin;

  return (
    <SettingsForm
      title={texts.settingsTitle}
      description={texts.settingsDescription}
      saveLabel={texts.saveSettings}
      onSave={saveGeneralSettings}
      form={unsaved}
    >
      <TextField
        label={texts.projectNameLabel}
        hint={texts.settingsNameHint}
        disabled={disabled}
        value={values.name}
        onChange={({ target }) => edit({ name: target.value })}
      />
      <TextField
        className="SettingsForm-id"
        label={texts.settingsIdLabel}
        readOnly
        value={project.id}
        onFocus={({ target }) => target.select()}
      />
      <div className="Field">
        <span className="Field-label">{texts.settingsAvatarLabel}</span>
        <PictureChooser disabled={disabled} />
      </div>
      <TextAreaField
        label={texts.descriptionLabel}
        rows={3}
        counter={{ length: values.description.length, max: longestDescription }}
        maxLength={longestDescription}
        disabled={disabled}
        value={values.description}
        onChange={({ target }) => edit({ description: target.value })}
      />
      <SelectField
        label={texts.workspaceCategoryLabel}
        disabled={disabled}
        value={values.workspace_category}
        onChange={({ target }) => edit({ workspace_category: target.value })}
      >
        {workspaceCategories.map((category) => (
          <option key={category} value={category}>
            {categoryLabels[language][category]}
          </option>
        ))}
        {/* Called so on all pages, a word of another version can still be changed into this one. */}
        {normalizeProjectCategory(values.workspace_category) !== values.workspace_category && (
          <option value={values.workspace_category} hidden>
            {categoryLabels[language].other}
          </option>
        )}
      </SelectField>
      <SelectField
        label={texts.projectStatusLabel}
        disabled={disabled}
        value={values.status}
        onChange={({ target }) => edit({ status: target.value })}
      >
        {projectStatuses.map((status) => (
          <option key={status} value={status}>
            {statusLabels[language][status]}
          </option>
        ))}
      </SelectField>
      <TextField
        className="SettingsForm-short"
        type="date"
        label={texts.deadlineLabel}
        disabled={disabled}
        value={values.deadline_at}
        onChange={({ target }) => edit({ deadline_at: target.value })}
      />
    </SettingsForm>
  );
}
