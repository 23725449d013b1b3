import { MobileSheet } from '../../foundation/widgets/dialogs/MobileSheet';
import { useLatest } from '../../foundation/widgets/useLatest';
import { useCopied } from '../../foundation/widgets/useCopied';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { generalTexts } from './general/general.texts';
import { PermissionsHint } from '../page/PermissionsHint';
import { useSettings } from './settingsContext';
import { SettingsFieldEditor } from './SettingsFieldEditor';
import { fieldSheetTexts } from './SettingsFieldSheet.texts';
import { type SettingsField, settingsFields } from './settingsFields';
import { SettingsStatusLine } from './SettingsStatusLine';

type SettingsFieldSheetProps = { field: SettingsField; onClose: () => void };

/** One of the general settings on a phone. Closed without saving, it keeps what was entered. */
export function SettingsFieldSheet({ field, onClose }: SettingsFieldSheetProps) {
  const { language } = useWorkspace();
  const { setStatus } = useSettings();
  const isFact = field === 'id' || field === 'access';
  const action = useAction(field, onClose);
  return (
    <MobileSheet
      shape="bottom"
      className="SettingsFieldSheet"
      title={generalTexts[language][settingsFields[field]]}
      backLabel={kitTexts(language).cancel}
      onClose={() => {
        setStatus(null);
        onClose();
      }}
      action={action}
    >
      {!isFact && <PermissionsHint />}
      <form
        noValidate
        onSubmit={(event) => {
          event.preventDefault();
          if (!action.disabled) action.onClick();
        }}
      >
        <SettingsFieldEditor field={field} />
      </form>
      <SettingsStatusLine />
    </MobileSheet>
  );
}

function useAction(field: SettingsField, onClose: () => void) {
  const { project, language, isOwnerOrAdmin } = useWorkspace();
  const { general, isSaving, setStatus } = useSettings();
  const picture = useLatest(general.picture);
  const { copy } = useCopied();
  const texts = fieldSheetTexts[language];

  async function copyProjectId() {
    const isCopied = await copy(project.id, field);
    // Where the clipboard refuses, it can be copied by hand.
    setStatus(isCopied ? { tone: 'success', key: 'idCopied' } : { tone: 'info', text: project.id });
  }

  async function saveSettingsField() {
    const isSaved = await general.saveGeneralSettings();
    // What was written or chosen meanwhile is still to be saved.
    const isChanged = general.generalForm.isEdited() || picture.current !== general.picture;
    if (isSaved && !isChanged) onClose();
  }

  if (field === 'id') return { label: texts.copyId, onClick: () => void copyProjectId() };
  if (field === 'access') return { label: texts.done, onClick: onClose };
  return {
    label: isSaving ? workspaceTexts[language].saving : generalTexts[language].saveSettings,
    disabled: !isOwnerOrAdmin || isSaving,
    onClick: () => void saveSettingsField(),
  };
}
