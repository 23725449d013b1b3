import { useRef, useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import { reloadServerList } from '../../foundation/lists/serverLists';
import type { MasterProject } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Notice } from '../../foundation/widgets/Notice';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { changeRecord } from '../lists/changeRecord';
import { masterPath } from '../lists/useMasterList';
import { masterErrorKeys, masterErrorText } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';

type DeleteProjectDialogProps = {
  project: MasterProject;
  onClose: () => void;
  onDeleted: () => void;
};

/** Deletes a project for whoever can write its exact name. */
export function DeleteProjectDialog({ project, onClose, onDeleted }: DeleteProjectDialogProps) {
  const { texts } = useMasterTexts();
  const { projects: own, common } = texts;
  const [typedName, setTypedName] = useState('');
  const [isDeleting, setIsDeleting] = useState(false);
  const [error, setError] = useState('');
  const nameField = useRef<HTMLInputElement>(null);
  const isConfirmed = typedName.trim() === project.name.trim();

  async function deleteProjectByName() {
    if (!isConfirmed) {
      setError(masterErrorKeys.projectsNameMismatch);
      return;
    }
    setIsDeleting(true);
    setError('');
    try {
      const path = `${masterPath}/projects/${encodeURIComponent(project.id)}`;
      const data = { confirm_name: typedName.trim() };
      await changeRecord<MasterProject>(
        () => apiClient.delete(path, { data }),
        'projects',
        { id: project.id, deleted: true },
        { pageSize: 10, search: project.name },
      );
    } catch (failure) {
      void reloadServerList(`${masterPath}/projects`);
      setError(detailText(failure, masterErrorKeys.projectsDelete));
      setIsDeleting(false);
      return;
    }
    onClose();
    onDeleted();
  }

  return (
    <DialogCard
      title={own.deleteTitle}
      aboveKeyboard
      busy={isDeleting}
      initialFocus={nameField}
      onClose={onClose}
      onSubmit={() => void deleteProjectByName()}
      footer={
        <>
          <Button disabled={isDeleting} onClick={onClose}>
            {common.cancel}
          </Button>
          <Button type="submit" variant="stop" busy={isDeleting} disabled={!isConfirmed}>
            {isDeleting ? common.deleting : own.deleteProject}
          </Button>
        </>
      }
    >
      <p>{own.deleteDescription}</p>
      <div className="ConfirmCard-subject" data-hue="red">
        <p className="ConsoleRow-title">{project.name}</p>
        <p className="ConsoleRow-text">
          {own.projectId}: {project.id}
        </p>
      </div>
      <TextField
        ref={nameField}
        label={own.confirmName}
        placeholder={project.name}
        autoComplete="off"
        spellCheck={false}
        value={typedName}
        disabled={isDeleting}
        onChange={({ target }) => {
          setTypedName(target.value);
          setError('');
        }}
      />
      {error && <Notice tone="error">{masterErrorText(error, texts)}</Notice>}
    </DialogCard>
  );
}
