import { categoryLabels, workspaceCategories } from '../../foundation/projects/projectCategories';
import { projectStatuses, statusLabels } from '../../foundation/projects/projectStatuses';
import { unreachable } from '../../foundation/unreachable';
import { Button } from '../../foundation/widgets/Button';
import { CharCounter } from '../../foundation/widgets/fields/CharCounter';
import { useWorkspace } from '../page/workspaceContext';
import { ChoiceList } from './ChoiceList';
import { generalTexts } from './general/general.texts';
import { longestDescription } from './general/generalForm';
import { PictureChooser } from './general/PictureChooser';
import { OwnRole } from './ProjectFacts';
import { useSettings } from './settingsContext';
import { type SettingsField, settingsFields } from './settingsFields';

/** The control for one of the general settings. Its sheet was opened to use it: it takes the focus. */
export function SettingsFieldEditor({ field }: { field: SettingsField }) {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const { general } = useSettings();
  const { values, edit } = general.generalForm;
  const texts = generalTexts[language];
  const label = texts[settingsFields[field]];
  const input = { 'aria-label': label, className: 'TextInput', autoFocus: true };
  const disabled = !isOwnerOrAdmin;

  switch (field) {
    case 'name':
      return (
        <input
          {...input}
          disabled={disabled}
          value={values.name}
          onChange={({ target }) => edit({ name: target.value })}
        />
      );
    case 'id':
      return (
        <input
          {...input}
          autoFocus={false}
          readOnly
          value={project.id}
          onFocus={({ target }) => target.select()}
        />
      );
    case 'avatar':
      return <PictureChooser size="large" disabled={disabled} />;
    case 'description':
      return (
        <>
          <textarea
            {...input}
            rows={6}
            maxLength={longestDescription}
            disabled={disabled}
            value={values.description}
            onChange={({ target }) => edit({ description: target.value })}
          />
          <CharCounter length={values.description.length} max={longestDescription} />
        </>
      );
    case 'workspace_category':
      return (
        <ChoiceList
          label={label}
          choices={workspaceCategories}
          labels={categoryLabels[language]}
          chosen={values.workspace_category}
          disabled={disabled}
          onChoose={(category) => edit({ workspace_category: category })}
        />
      );
    case 'status':
      return (
        <ChoiceList
          label={label}
          choices={projectStatuses}
          labels={statusLabels[language]}
          chosen={values.status}
          disabled={disabled}
          onChoose={(status) => edit({ status })}
        />
      );
    case 'deadline_at':
      return (
        <>
          <input
            {...input}
            type="date"
            disabled={disabled}
            value={values.deadline_at}
            onChange={({ target }) => edit({ deadline_at: target.value })}
          />
          <Button disabled={disabled} onClick={() => edit({ deadline_at: '' })}>
            {texts.settingsMobileUnset}
          </Button>
        </>
      );
    case 'access':
      return (
        <p className="SettingsFieldSheet-role">
          {label}
          <strong>
            <OwnRole />
          </strong>
        </p>
      );
    default:
      return unreachable(field);
  }
}
