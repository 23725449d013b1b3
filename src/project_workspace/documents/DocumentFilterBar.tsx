/*
 * Draws the controls that narrow the list of documents. It holds no choice of its own: the current
 * filters come in as a prop, and a change goes out as a partial object for the owner to merge.
 */
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { SearchBox } from '../../foundation/widgets/fields/SearchBox';
import { Select } from '../../foundation/widgets/fields/Select';
import type { DocumentFilters, FilterOptions } from './documentFilters';
import { documentsTexts } from './ProjectDocumentsTab.texts';

type DocumentFilterBarProps = {
  /**
   * The types and uploaders that can be chosen at present. The selects below check the current
   * filters against them.
   */
  options: FilterOptions;
  filters: DocumentFilters;
  language: UiLanguage;
  /** Phones show them on demand. */
  hasChoices: boolean;
  /**
   * Gets just the field that changed, such as { search: "plan" }, so the receiver has to keep the
   * others.
   */
  onChange: (change: Partial<DocumentFilters>) => void;
};

export function DocumentFilterBar({
  options,
  filters,
  language,
  hasChoices,
  onChange,
}: DocumentFilterBarProps) {
  const texts = documentsTexts[language];
  // Falling back to "all" alters only what the select shows. If the type is "pdf" and the options
  // hold only "docx", the filters still say "pdf", and the select shows it again once such a
  // document returns. An uploader's option has no separate value, so its text is what the filter
  // receives.
  return (
    <>
      <SearchBox
        label={texts.documentsFilterSearch}
        value={filters.search}
        onChange={(search) => onChange({ search })}
      />
      {hasChoices && (
        <>
          {/* A choice whose last document is gone chooses nothing any more. */}
          <Select
            aria-label={texts.documentsFilterType}
            value={options.types.includes(filters.type) ? filters.type : 'all'}
            onChange={({ target }) => onChange({ type: target.value })}
          >
            <option value="all">{texts.documentsFilterType}</option>
            {options.types.map((type) => (
              <option key={type} value={type}>
                {type.toUpperCase()}
              </option>
            ))}
          </Select>
          <Select
            aria-label={texts.documentsFilterUploader}
            value={options.uploaders.includes(filters.uploader) ? filters.uploader : 'all'}
            onChange={({ target }) => onChange({ uploader: target.value })}
          >
            <option value="all">{texts.documentsFilterUploader}</option>
            {options.uploaders.map((uploader) => (
              <option key={uploader}>{uploader}</option>
            ))}
          </Select>
          <Select aria-label={texts.documentsFilterDate}>
            <option>{texts.documentsFilterDate}</option>
          </Select>
        </>
      )}
    </>
  );
}
