/*
 * Shows one titled list of checkboxes whose ticks are held by the caller. The header's box and the
 * rows both work out a whole new array of ids and hand it to `onChange`. Nothing is stored here,
 * so a tick shows only once the caller passes the new `selectedIds` back. Without sources the
 * header stays and the empty text stands below it.
 */
import '../../styles/workspaceKit.css';
import { Checkbox } from '../../foundation/widgets/Checkbox';
import type { Icon } from '../../foundation/widgets/icons';
import { SelectAllCheckbox } from './SelectAllCheckbox';
import { toggleId } from './toggleId';

export type Source = {
  id: string;
  name: string;
  /** The second line. */
  note?: string;
};

type SourceListProps = {
  icon: Icon;
  title: string;
  sources: readonly Source[];
  /**
   * Meant to hold ids of `sources`, each once: its bare length is the first number in the header
   * and is what the header's box is told.
   */
  selectedIds: readonly string[];
  /**
   * Gets the full next selection, not the one id that changed: selecting all gives the ids in the
   * order of `sources`, clearing gives `[]`.
   */
  onChange: (ids: string[]) => void;
  emptyText: string;
  /** The title follows them: "Select all: Documents". */
  selectAllLabel: string;
  clearAllLabel: string;
  /**
   * Reaches the header's box and the rows alike.
   */
  disabled?: boolean;
};

/** One kind of sources for the assistant to work from, with those ticked that it may use. */
export function SourceList({
  icon: IconShape,
  title,
  sources,
  selectedIds,
  onChange,
  emptyText,
  selectAllLabel,
  clearAllLabel,
  disabled = false,
}: SourceListProps) {
  return (
    <section className="SourceList" aria-label={title}>
      <div className="SourceList-header">
        <IconShape size={16} aria-hidden />
        <h4 className="SourceList-title">{title}</h4>
        <span className="SourceList-count">
          {selectedIds.length}/{sources.length}
        </span>
        <SelectAllCheckbox
          totalCount={sources.length}
          selectedCount={selectedIds.length}
          disabled={disabled}
          selectAllLabel={`${selectAllLabel}: ${title}`}
          clearAllLabel={`${clearAllLabel}: ${title}`}
          onToggle={(all) => onChange(all ? sources.map(({ id }) => id) : [])}
        />
      </div>
      {sources.length === 0 && <p className="SourceList-empty">{emptyText}</p>}
      <ul className="SourceList-rows">
        {sources.map(({ id, name, note }) => (
          <li key={id} title={name}>
            <Checkbox
              className="SourceList-row"
              checked={selectedIds.includes(id)}
              disabled={disabled}
              onChange={() => onChange(toggleId(selectedIds, id))}
              label={
                <span className="SourceList-lines">
                  <span className="SourceList-name">{name}</span>
                  {note && <span className="SourceList-note">{note}</span>}
                </span>
              }
            />
          </li>
        ))}
      </ul>
    </section>
  );
}
