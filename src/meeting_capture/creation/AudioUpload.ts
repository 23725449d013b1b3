import { ApiFailure, failureDetail, httpStatus } from '../../foundation/api/failures';
import { sessionChanges } from '../../foundation/api/storedSession';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { DEFAULT_SPEECH_LANGUAGES } from '../../foundation/spoken_languages/languageList';
import { ensureOnlineForAction } from '../../foundation/network/networkStatus';
import type { Project } from '../../foundation/records/project';
import { Store } from '../../foundation/stores/Store';
import { keptDraft } from '../../foundation/stores/useDraft';
import {
  buildSttContext,
  hasCustomMeetingContext,
  type MeetingContextForm,
  normalizeMeetingContext,
} from '../setup/meetingContext';
import { refreshMeetingStatuses } from '../projectMeetingsList';
import { recordingErrorFromException } from '../recordingErrors';
import { audioUploadUrls, uploadAudio, UploadSessionExpired } from '../offline/uploadAudio';
import { audioUploadTexts } from './AudioUpload.texts';
import { defaultMeetingName } from './defaultMeetingName';

/** The page that a file is uploaded from. */
export type UploadPage = {
  project: Pick<Project, 'id' | 'name' | 'meeting_context'>;
  language: UiLanguage;
  openMeeting: (recordingId: string) => void;
};

export type AudioUploadDraft = MeetingContextForm & {
  open: boolean;
  name: string;
  /** Name and note that the form began with; a difference was typed by the user. */
  given: { name: string; note: string };
  contextExpanded: boolean;
  speechLanguages: readonly string[];
  file: File | null;
  uploading: boolean;
  error: string;
};

/** Whether something typed or chosen would be lost with the form. */
export const holdsWork = ({ given, name, note, file }: AudioUploadDraft): boolean =>
  file !== null || name !== given.name || note !== given.note;

/** A meeting that was recorded elsewhere, from the choice of its file to its page. */
export class AudioUpload extends Store<AudioUploadDraft> {
  #page: UploadPage;
  #isPageShown = false;
  readonly #upload: typeof uploadAudio;

  constructor(page: UploadPage, upload = uploadAudio) {
    super({
      ...normalizeMeetingContext(null),
      open: false,
      name: '',
      given: { name: '', note: '' },
      contextExpanded: false,
      speechLanguages: DEFAULT_SPEECH_LANGUAGES,
      file: null,
      uploading: false,
      error: '',
    });
    this.#page = page;
    this.#upload = upload;
  }

  readonly update = (page: UploadPage): void => {
    this.#page = page;
  };

  /**
   * Marks the page as shown until the returned function is called. A user who has left it by the
   * end of an upload is not called away to the new meeting.
   */
  readonly showPage = (): (() => void) => {
    this.#isPageShown = true;
    return () => (this.#isPageShown = false);
  };

  readonly openUploadAudioDialog = (): void => {
    if (!ensureOnlineForAction('offline_upload')) return;
    const { language, project } = this.#page;
    const context = normalizeMeetingContext(project.meeting_context);
    const name = defaultMeetingName(language);
    this.patch({
      ...context,
      open: true,
      name,
      given: { name, note: context.note },
      contextExpanded: hasCustomMeetingContext(project.meeting_context),
      speechLanguages: DEFAULT_SPEECH_LANGUAGES,
      file: null,
      error: '',
      ...keptDraft<AudioUploadDraft>(this.draftKey),
    });
  };

  /** Under which the form's words outlast an ended session. */
  get draftKey(): string {
    return `${this.#page.project.id}/audio`;
  }

  /** The whole form, if something typed or chosen would be lost with it. */
  readonly readWork = (): AudioUploadDraft | null => {
    const draft = this.getSnapshot();
    return holdsWork(draft) ? { ...draft, uploading: false, error: '' } : null;
  };

  readonly selectUploadAudioFile = (files: readonly File[]): void =>
    this.patch({ file: files[0] ?? null, error: '' });

  readonly createMeetingFromFile = async (): Promise<void> => {
    const draft = this.getSnapshot();
    if (draft.uploading || !ensureOnlineForAction('offline_upload')) return;
    const texts = audioUploadTexts[this.#page.language];
    if (!draft.file) return this.patch({ error: texts.noFile });
    if (audioUploadUrls().length === 0) return this.patch({ error: texts.noServer });
    this.patch({ uploading: true, error: '' });
    try {
      await this.#send(draft, draft.file);
    } catch (failure) {
      this.patch({ error: this.#explain(failure) });
    }
    this.patch({ uploading: false });
  };

  async #send(draft: AudioUploadDraft, audio: File): Promise<void> {
    const { project } = this.#page;
    const startedIn = sessionChanges();
    const id = await this.#upload(
      {
        projectId: project.id,
        name: draft.name.trim() || `${project.name || 'Project'} meeting`,
        speechLanguages: draft.speechLanguages,
        sttContext: buildSttContext(draft),
        audio,
      },
      { triesNextWhenRefused: false },
    );
    if (!id) throw new Error('Model server did not return a recording ID.');
    this.patch({ open: false, file: null });
    // Somebody else may have signed in since then, who may not know the project.
    if (sessionChanges() !== startedIn) return;
    void refreshMeetingStatuses(project.id);
    if (this.#isPageShown) this.#page.openMeeting(id);
  }

  #explain(failure: unknown): string {
    const { language } = this.#page;
    const texts = audioUploadTexts[language];
    if (failure instanceof UploadSessionExpired) return texts.expired;
    // No answer came, and what the browser says about that is not in the user's language.
    const status = httpStatus(failure);
    if (failure instanceof ApiFailure && status === undefined) return texts.failed;
    if (status === undefined) return recordingErrorFromException(failure, language, texts.failed);
    const fallback = `Model server returned HTTP ${status}`;
    return recordingErrorFromException(failureDetail(failure), language, fallback);
  }
}
