/*
 * Turns documents and recordings into the plain `Source` rows of two `SourceList`s and puts both
 * into one `SourcePanel` card. The two selections stay apart: each list reads its own ids and
 * reports to its own handler, while the labels for selecting, `disabled` and `partNames` are
 * shared. Nothing is kept here between renders; the caller holds the ids and passes them back
 * after a change.
 */
import './sources.css';
import type { ReactNode } from 'react';
import { formatShortDate } from '../format/dates';
import type { ProjectDocument } from '../records/projectDocument';
import type { Recording } from '../records/recording';
import { classNames } from '../widgets/classNames';
import { CalendarDays, FileText } from '../widgets/icons';
import { Spinner } from '../widgets/Spinner';
import { SourceList } from './SourceList';
import type { Source } from './SourceList';
import { sourceMeetingLabel, sourceStatusLabel } from './sourceStatusLabel';

type SourcePickerTexts = {
  sourceTitle: string;
  sourceSubtitle: string;
  sourceLoading: string;
  documents: string;
  meetings: string;
  noDocuments: string;
  noMeetings: string;
  selectAll: string;
  clearAll: string;
};

/**
 * The optional fields serve the note alone. With none of them it comes out empty and the row has a
 * single line.
 */
type SourceDocument = Pick<ProjectDocument, 'id' | 'name'> &
  Partial<Pick<ProjectDocument, 'description' | 'ext' | 'ingestion_status'>>;
/**
 * Takes what `sourceMeetingLabel` needs from its own parameter type, so a new field there is asked
 * for here as well.
 */
type SourceRecording = Pick<Recording, 'id' | 'name' | 'created_at'> &
  Parameters<typeof sourceMeetingLabel>[0];

type SourcePickerProps = {
  texts: SourcePickerTexts;
  language: string;
  documents: readonly SourceDocument[];
  recordings: readonly SourceRecording[];
  documentIds: readonly string[];
  recordingIds: readonly string[];
  onDocumentsChange: (ids: string[]) => void;
  onRecordingsChange: (ids: string[]) => void;
  /** The lists are still on their way. */
  loading?: boolean;
  disabled?: boolean;
  /** Lets other style sheets reach each part: "x" names them "x-card", "x-list" and so on. */
  partNames?: string;
};

/**
 * The first text that isn't empty wins: description, extension in capitals, then status. `||` and
 * not `??`, because an empty string has to fall through too: `ext: ''` with the status 'done'
 * gives "Completed" in English.
 */
const documentSource = (document: SourceDocument, language: string): Source => ({
  id: document.id,
  name: document.name,
  note:
    document.description ||
    document.ext?.toUpperCase() ||
    sourceStatusLabel(document.ingestion_status, language),
});

/**
 * Unlike a document, a meeting always has a second line, since state and date are joined by a
 * fixed dot.
 */
const recordingSource = (recording: SourceRecording, language: string): Source => ({
  id: recording.id,
  name: recording.name,
  note: `${sourceMeetingLabel(recording, language)} · ${formatShortDate(recording.created_at, language)}`,
});

/** The documents and meetings that the assistant shall work from. */
export function SourcePicker({
  texts,
  language,
  documents,
  recordings,
  documentIds,
  recordingIds,
  onDocumentsChange,
  onRecordingsChange,
  loading = false,
  disabled = false,
  partNames,
}: SourcePickerProps) {
  // Both lists get the same `partNames`, so a style for "x-list" reaches the two of them.
  const shared = {
    selectAllLabel: texts.selectAll,
    clearAllLabel: texts.clearAll,
    disabled,
    partNames,
  };
  // The rows are mapped on every render, also while loading; `SourcePanel` then decides whether
  // the lists are mounted.
  return (
    <SourcePanel
      title={texts.sourceTitle}
      subtitle={texts.sourceSubtitle}
      loadingText={loading && texts.sourceLoading}
      partNames={partNames}
    >
      <SourceList
        {...shared}
        icon={FileText}
        title={texts.documents}
        sources={documents.map((document) => documentSource(document, language))}
        selectedIds={documentIds}
        onChange={onDocumentsChange}
        emptyText={texts.noDocuments}
      />
      <SourceList
        {...shared}
        icon={CalendarDays}
        title={texts.meetings}
        sources={recordings.map((recording) => recordingSource(recording, language))}
        selectedIds={recordingIds}
        onChange={onRecordingsChange}
        emptyText={texts.noMeetings}
      />
    </SourcePanel>
  );
}

type SourcePanelProps = {
  title: string;
  subtitle: string;
  /** In place of the lists while they load. */
  loadingText?: string | false;
  partNames?: string | undefined;
  /** Some `SourceList`s. */
  children: ReactNode;
};

/** The card round several `SourceList`s. */
export function SourcePanel({
  title,
  subtitle,
  loadingText,
  partNames,
  children,
}: SourcePanelProps) {
  // `loadingText` alone switches the panel: a text marks the card busy and takes the place of
  // `children`, while false, undefined or an empty string shows them. Unmounting the lists loses
  // no selection, as it lives with the caller. `output` has the implicit role of a status, so
  // screen readers can announce the text.
  return (
    <div
      className={classNames('SourcePanel', partNames && `${partNames}-card`)}
      aria-busy={Boolean(loadingText)}
    >
      <div className="SourcePanel-header">
        <h3 className="SourcePanel-title">{title}</h3>
        <p className="SourcePanel-subtitle">{subtitle}</p>
      </div>
      {loadingText ? (
        <output className="SourcePanel-loading">
          <Spinner />
          {loadingText}
        </output>
      ) : (
        <div className={classNames('SourcePanel-lists', partNames && `${partNames}-grid`)}>
          {children}
        </div>
      )}
    </div>
  );
}
