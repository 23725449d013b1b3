import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { Check, FileText } from '../../foundation/widgets/icons';
import { MobileSheet } from '../../foundation/widgets/dialogs/MobileSheet';
import { Notice } from '../../foundation/widgets/Notice';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Spinner } from '../../foundation/widgets/Spinner';
import { documentPickerTexts } from './MobileProjectDocumentPicker.texts';

type MobileProjectDocumentPickerProps = {
  language: UiLanguage;
  /** The documents that match the search. */
  documents: readonly ProjectDocument[];
  /** True until the first list has come. */
  loading: boolean;
  error: string;
  search: string;
  onSearchChange: (text: string) => void;
  selectedIds: readonly string[];
  onToggle: (document: ProjectDocument) => void;
  onClose: () => void;
};

/** Chooses documents of the project for a meeting; every tap counts at once. */
export function MobileProjectDocumentPicker({
  language,
  documents,
  loading,
  error,
  search,
  onSearchChange,
  selectedIds,
  onToggle,
  onClose,
}: MobileProjectDocumentPickerProps) {
  const texts = documentPickerTexts[language];
  const stateOf = ({ ingestion_status: status }: ProjectDocument) =>
    status === 'done' ? texts.ready : status === 'error' ? texts.failed : texts.processing;
  return (
    <MobileSheet
      className="DocumentPicker"
      title={texts.title}
      backLabel={texts.back}
      onClose={onClose}
    >
      <div className="DocumentPicker-band">
        <p className="SetupCard-hint">{texts.hint}</p>
        <SearchBox label={texts.search} value={search} onChange={onSearchChange} />
        <p className="DocumentPicker-count" aria-live="polite">
          {texts.selectedCount(selectedIds.length)}
        </p>
      </div>
      {error && <Notice tone="error">{error}</Notice>}
      {loading && (
        <output className="DocumentPicker-note">
          <Spinner /> {texts.loading}
        </output>
      )}
      {!loading && !error && documents.length === 0 && (
        <p className="DocumentPicker-note">{texts.empty}</p>
      )}
      <ul className="DocumentPicker-list">
        {documents.map((document) => {
          const isSelected = selectedIds.includes(document.id);
          const Mark = isSelected ? Check : FileText;
          return (
            <li key={document.id}>
              <button
                type="button"
                className="DocumentPicker-row"
                aria-pressed={isSelected}
                disabled={document.ingestion_status !== 'done'}
                onClick={() => onToggle(document)}
              >
                <span className="IconTile DocumentPicker-mark">
                  <Mark size={16} aria-hidden />
                </span>
                <span className="DocumentPicker-lines">
                  <span className="DocumentPicker-name">{document.name}</span>
                  <span className="DocumentPicker-state">
                    {[document.ext?.toUpperCase(), stateOf(document)].filter(Boolean).join(' · ')}
                  </span>
                </span>
              </button>
            </li>
          );
        })}
      </ul>
    </MobileSheet>
  );
}
