import { useState } from 'react';
import { postForm } from '../../../foundation/api/postForm';
import { projectPath } from '../../../foundation/api/paths';
import { changeProject, refreshProject } from '../../../foundation/stores/projectRecords';
import { type RecordForm, useRecordForm } from '../../page/useRecordForm';
import { useWorkspace } from '../../page/workspaceContext';
import type { SettingsSaving } from '../useSettingsSaving';
import { generalFields, type GeneralSettingsForm, readGeneralSettings } from './generalForm';

export type GeneralSettings = {
  generalForm: RecordForm<GeneralSettingsForm>;
  /** Shown in place of the project's picture as soon as it is chosen, and after it was sent. */
  picture: File | null;
  /** The chosen picture until it is saved. */
  unsavedPicture: File | null;
  pickProjectAvatar: (file: File) => void;
  /** All that isn't saved. A picture that the server refuses would fail each later save. */
  unsaved: Pick<RecordForm<object>, 'edits' | 'discard'>;
  /** Sends all general settings and a chosen picture. True when all of it succeeded. */
  saveGeneralSettings: () => Promise<boolean>;
};

async function uploadPicture(projectId: string, file: File) {
  const form = new FormData();
  form.append('file', file);
  await postForm(`${projectPath(projectId)}/avatar`, form);
  refreshProject(projectId);
}

/** What form, overview and sheet show and change alike. */
export function useGeneralSettings({ save }: SettingsSaving): GeneralSettings {
  const { project } = useWorkspace();
  const generalForm = useRecordForm(readGeneralSettings(project), {
    projectId: project.id,
    name: 'general',
  });
  const [picture, setPicture] = useState<File | null>(null);
  const [savedPicture, setSavedPicture] = useState<File | null>(null);
  const unsavedPicture = picture === savedPicture ? null : picture;

  async function write() {
    const { edits } = generalForm;
    await changeProject(project.id, (current) => generalFields(current, edits));
    generalForm.settle(edits);
    if (!unsavedPicture) return;
    await uploadPicture(project.id, unsavedPicture);
    setSavedPicture(unsavedPicture);
  }

  return {
    generalForm,
    picture,
    unsavedPicture,
    pickProjectAvatar: setPicture,
    unsaved: {
      edits: { ...generalForm.edits, ...(unsavedPicture && { picture }) },
      discard: () => {
        generalForm.discard();
        setPicture(savedPicture);
      },
    },
    saveGeneralSettings: () =>
      save(write, { saved: 'saveSuccess', failed: 'Could not save project settings.' }),
  };
}
