import { useEffect, useLayoutEffect, useState } from 'react';
import { useStore } from '../foundation/stores/Store';
import { whenIdle } from '../foundation/whenIdle';
import type { CreationDialogs } from './creation/CreationDialogs';
import { type CreationPage, MeetingCreation } from './creation/MeetingCreation';

type CreationOptions = CreationPage & {
  /** Where the project's documents are listed. */
  documentsPath: string;
};

/** What the page of a project needs to have meetings created from it. Draw `dialogs` anywhere. */
export function useMeetingCreation({ documentsPath, ...page }: CreationOptions) {
  const [creation] = useState(() => new MeetingCreation(page));
  useLayoutEffect(() => creation.update(page));

  const [Dialogs, setDialogs] = useState<typeof CreationDialogs | null>(null);
  const loadDialogs = async () => {
    const { CreationDialogs: Loaded } = await import('./creation/CreationDialogs');
    setDialogs(() => Loaded);
  };
  useEffect(() => whenIdle(() => void loadDialogs().catch(() => undefined)), []);

  return {
    openStartMeetingDialog: () => {
      creation.openStartMeetingDialog();
      if (!Dialogs) loadDialogs().catch(creation.giveUp);
    },
    /** Why the last meeting was not created; its dialog says so itself while it is open. */
    createError: useStore(creation.draft, ({ open, createError }) => (open ? '' : createError)),
    forgetCreateError: () => creation.draft.patch({ createError: '' }),
    dialogs: Dialogs && (
      <Dialogs language={page.language} creation={creation} documentsPath={documentsPath} />
    ),
  };
}
