import { useEffect, useLayoutEffect, useState } from 'react';
import { isNativeApp } from '../foundation/network/networkStatus';
import { useStore } from '../foundation/stores/Store';
import { whenIdle } from '../foundation/whenIdle';
import { AudioUpload, type UploadPage } from './creation/AudioUpload';
import { type CreationPage, MeetingCreation } from './creation/MeetingCreation';

type CreationOptions = CreationPage &
  UploadPage & {
    /** The API path that lists the project's documents. */
    documentsPath: string;
  };

/** Loads the forms. The phone app has one of its own, whatever the size of its screen. */
async function loadCreationDialogs() {
  const [{ CreationDialogs }, Form] = await Promise.all([
    import('./creation/CreationDialogs'),
    isNativeApp()
      ? import('./creation/MobileCreateMeetingWizard').then(
          (file) => file.MobileCreateMeetingWizard,
        )
      : import('./creation/CreateMeetingDialog').then((file) => file.CreateMeetingDialog),
  ]);
  return { CreationDialogs, Form };
}

/** What the page of a project needs to have meetings created from it. Draw `dialogs` anywhere. */
export function useMeetingCreation({ documentsPath, ...page }: CreationOptions) {
  const [creation] = useState(() => new MeetingCreation(page));
  const [upload] = useState(() => new AudioUpload(page));
  useLayoutEffect(() => {
    creation.update(page);
    upload.update(page);
  });
  useEffect(() => upload.showPage(), [upload]);

  const [loaded, setLoaded] = useState<Awaited<ReturnType<typeof loadCreationDialogs>> | null>(
    null,
  );
  const loadDialogs = async () => setLoaded(await loadCreationDialogs());
  useEffect(() => whenIdle(() => void loadDialogs().catch(() => undefined)), []);

  const showDialogs = () => {
    if (loaded) return;
    loadDialogs().catch(() => {
      upload.patch({ open: false });
      creation.giveUp();
    });
  };

  return {
    openStartMeetingDialog: () => {
      creation.openStartMeetingDialog();
      showDialogs();
    },
    openUploadAudioDialog: () => {
      upload.openUploadAudioDialog();
      showDialogs();
    },
    /**
     * Why the last meeting could not be created; empty while the dialog is open, which shows it
     * itself.
     */
    createError: useStore(creation.draft, ({ open, createError }) => (open ? '' : createError)),
    forgetCreateError: () => creation.draft.patch({ createError: '' }),
    dialogs: loaded && (
      <loaded.CreationDialogs
        language={page.language}
        creation={creation}
        upload={upload}
        documentsPath={documentsPath}
        Form={loaded.Form}
      />
    ),
  };
}
