import type { ReactNode } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { Button } from '../../foundation/widgets/Button';
import { FileDrop } from '../../foundation/widgets/fields/FileDrop';
import { IconButton } from '../../foundation/widgets/IconButton';
import {
  File,
  FileText,
  FolderOpen,
  type Icon,
  Pencil,
  Upload,
  X,
} from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { Pill } from '../../foundation/widgets/Pill';
import { documentProblemTexts } from './documentProblems.texts';
import { type MeetingDocumentsTexts, meetingDocumentsTexts } from './MeetingDocuments.texts';
import {
  type MeetingDraft,
  type MeetingSetupDraft,
  selectedProjectDocuments,
} from './MeetingDraft';

type MeetingDocumentsProps = {
  language: UiLanguage;
  draft: MeetingSetupDraft;
  actions: MeetingDraft;
  /** The project's documents, as far as they are loaded: they give the chosen ones their names. */
  projectDocuments: readonly ProjectDocument[];
  texts?: MeetingDocumentsTexts;
};

/** What the meeting's summary may draw on: documents of the project, files, and texts typed here. */
export function MeetingDocuments({
  language,
  draft,
  actions,
  projectDocuments,
  texts = meetingDocumentsTexts[language],
}: MeetingDocumentsProps) {
  const { documentFiles, textDocuments, documentError } = draft;
  const chosen = selectedProjectDocuments(draft, projectDocuments);
  const count = chosen.length + documentFiles.length + textDocuments.length;
  return (
    <section className="SetupCard MeetingDocuments">
      <h4 className="SetupCard-title">
        {texts.title}
        {count > 0 && <Pill hue="blue">{count}</Pill>}
        {texts.optional && <span className="SetupCard-count">{texts.optional}</span>}
      </h4>
      <p className="SetupCard-hint">{texts.hint}</p>
      <div className="MeetingDocuments-actions">
        <Button icon={FolderOpen} onClick={actions.openProjectDocumentPicker}>
          {texts.choose}
        </Button>
        <FileDrop multiple onFiles={actions.addMeetingDocumentFiles}>
          {(pick) => (
            <Button icon={Upload} onClick={pick}>
              {texts.upload}
            </Button>
          )}
        </FileDrop>
        <Button icon={Pencil} onClick={actions.openTextDocumentSheet}>
          {texts.write}
        </Button>
      </div>
      {documentError && !draft.textDocumentSheetOpen && (
        <Notice tone="error">{documentProblemTexts[language][documentError]}</Notice>
      )}
      {count === 0 && texts.none && (
        <p className="SetupCard-note">
          <b>{texts.none}</b>
          {texts.noneHint}
        </p>
      )}
      {count > 0 && (
        <ul className="MeetingDocuments-list">
          {chosen.map(({ id, name }) => (
            <DocumentRow
              key={id}
              icon={FileText}
              name={name}
              tag={<Pill>{texts.projectDocument}</Pill>}
              removeLabel={texts.removeProjectDocument}
              onRemove={() => actions.removeSelectedProjectDocument(id)}
            />
          ))}
          {documentFiles.map(({ name }, index) => (
            <DocumentRow
              key={index}
              icon={File}
              name={name}
              removeLabel={texts.removeFile}
              onRemove={() => actions.removeMeetingDocumentFile(index)}
            />
          ))}
          {textDocuments.map(({ id, name }) => (
            <DocumentRow
              key={id}
              icon={Pencil}
              name={name}
              removeLabel={texts.removeTextDocument}
              onRemove={() => actions.removeTextDocument(id)}
            />
          ))}
        </ul>
      )}
    </section>
  );
}

type DocumentRowProps = {
  icon: Icon;
  name: string;
  tag?: ReactNode;
  removeLabel: string;
  onRemove: () => void;
};

function DocumentRow({ icon: IconShape, name, tag, removeLabel, onRemove }: DocumentRowProps) {
  return (
    <li className="MeetingDocuments-row">
      <IconShape size={16} aria-hidden />
      <span className="MeetingDocuments-name">{name}</span>
      {tag}
      <IconButton
        size="small"
        icon={X}
        label={removeLabel}
        aria-description={name}
        onClick={onRemove}
      />
    </li>
  );
}
