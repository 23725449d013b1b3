import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import type { MeetingCreation } from './MeetingCreation';
import type { MeetingSetupDraft } from './MeetingDraft';

/** What both forms of a new meeting are given: the browser's dialog and the phone's wizard. */
export type CreationFormProps = {
  language: UiLanguage;
  creation: MeetingCreation;
  draft: MeetingSetupDraft;
  /** True from the press until the meeting is created or has failed. */
  requesting: boolean;
  projectDocuments: readonly ProjectDocument[];
};
