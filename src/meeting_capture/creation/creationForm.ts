import { useEffect } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { useKeptDraft } from '../../foundation/stores/useDraft';
import { useDiscardGuard } from '../../foundation/widgets/dialogs/useDiscardGuard';
import type { MeetingCreation } from './MeetingCreation';
import { holdsWork, type MeetingSetupDraft } from './MeetingDraft';

/** What both forms of a new meeting are given: the browser's dialog and the phone's wizard. */
export type CreationFormProps = {
  language: UiLanguage;
  creation: MeetingCreation;
  draft: MeetingSetupDraft;
  /** True from the press until the meeting is created or has failed. */
  requesting: boolean;
  projectDocuments: readonly ProjectDocument[];
};

/** What happens when the user turns away from the form, or when it goes with its page. */
export function useCreationForm({ creation, draft }: CreationFormProps) {
  // Ends with each step, and when the form is closed, its tab hidden or its page left.
  useEffect(() => creation.forgetRequest, [creation, draft.step]);
  useKeptDraft(creation.draftKey, creation.draft.readWork);
  const close = () => creation.draft.patch({ open: false });
  const guard = useDiscardGuard(holdsWork(draft), close);
  const leave = () => {
    // No meeting may begin under the question.
    creation.forgetRequest();
    guard.close();
  };
  return { close, leave, question: guard.question };
}
