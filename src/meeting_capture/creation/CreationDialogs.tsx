import '../setup/setupCards.css';
import './meetingCreation.css';
import type { ComponentType } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useServerList } from '../../foundation/lists/useServerList';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { useStore } from '../../foundation/stores/Store';
import type { AudioUpload } from './AudioUpload';
import type { CreationFormProps } from './creationForm';
import { CreateMeetingFromFileDialog } from './CreateMeetingFromFileDialog';
import { documentProblemTexts } from './documentProblems.texts';
import type { MeetingCreation } from './MeetingCreation';
import { MicrophonePermissionDialog } from './MicrophonePermissionDialog';
import { MobileProjectDocumentPicker } from './MobileProjectDocumentPicker';
import { MobileTextDocumentSheet } from './MobileTextDocumentSheet';
import { foldSearchText } from '../../foundation/text/foldSearchText';

type CreationPartProps = {
  language: UiLanguage;
  creation: MeetingCreation;
  /** The API path that lists the project's documents. */
  documentsPath: string;
};

type CreationDialogsProps = CreationPartProps & {
  upload: AudioUpload;
  /** The browser's dialog or the phone's wizard. */
  Form: ComponentType<CreationFormProps>;
};

/** Everything that opens on the way to a new meeting. */
export function CreationDialogs({
  language,
  creation,
  documentsPath,
  upload,
  Form,
}: CreationDialogsProps) {
  const draft = useStore(creation.draft);
  const { open: isPromptOpen, ...prompt } = useStore(creation.microphonePrompt);
  const { items } = useServerList<ProjectDocument>(documentsPath, { enabled: false });
  const isUploadOpen = useStore(upload, ({ open }) => open);
  const { patch } = creation.draft;
  const problem = draft.documentError && documentProblemTexts[language][draft.documentError];
  return (
    <>
      {draft.open && (
        <Form
          language={language}
          creation={creation}
          draft={draft}
          requesting={prompt.requesting}
          projectDocuments={items ?? []}
        />
      )}
      {isUploadOpen && <CreateMeetingFromFileDialog language={language} upload={upload} />}
      {isPromptOpen && (
        <MicrophonePermissionDialog
          {...prompt}
          language={language}
          onCancel={creation.closeMicrophonePrompt}
          onAllow={() => void creation.retryMicrophoneAndCreateMeeting()}
        />
      )}
      {draft.open && draft.textDocumentSheetOpen && (
        <MobileTextDocumentSheet
          language={language}
          name={draft.textDocumentName}
          onNameChange={(text) => patch({ textDocumentName: text })}
          content={draft.textDocumentContent}
          onContentChange={(text) => patch({ textDocumentContent: text })}
          error={problem ?? ''}
          onAdd={creation.draft.addTextDocument}
          onClose={creation.draft.closeTextDocumentSheet}
        />
      )}
      {draft.open && draft.documentPickerOpen && (
        <DocumentPicker language={language} creation={creation} documentsPath={documentsPath} />
      )}
    </>
  );
}

/** Reads the project's documents each time it opens. */
function DocumentPicker({ language, creation, documentsPath }: CreationPartProps) {
  const { items, isLoading, error } = useServerList<ProjectDocument>(documentsPath);
  const { documentPickerSearch: search, selectedProjectDocumentIds } = useStore(creation.draft);
  const keyword = foldSearchText(search).trim();
  return (
    <MobileProjectDocumentPicker
      language={language}
      documents={(items ?? []).filter(({ name, description, ext }) =>
        foldSearchText(`${name} ${description ?? ''} ${ext ?? ''}`).includes(keyword),
      )}
      loading={isLoading && !items}
      error={error ? documentProblemTexts[language].not_loaded : ''}
      search={search}
      onSearchChange={(text) => creation.draft.patch({ documentPickerSearch: text })}
      selectedIds={selectedProjectDocumentIds}
      onToggle={creation.draft.toggleProjectDocument}
      onClose={() =>
        creation.draft.patch({
          documentPickerOpen: false,
          documentError: error ? 'not_loaded' : null,
        })
      }
    />
  );
}
