/*
 * Draws one titled list with a control for all of it and a toggle button for each source. The
 * caller owns the selection: both controls work out the next list of ids and give it to
 * `onChange`, and `selectedIds` then decides which rows count as pressed. While `busy`, only the
 * control for all is disabled; single rows can still be toggled.
 */
import { Check, type Icon } from '../../foundation/widgets/icons';
import { SelectAllCheckbox } from '../../foundation/widgets/fields/SelectAllCheckbox';
import { type Source, SourceLines, SourceListFrame } from '../../foundation/sources/SourceList';
import { toggleId } from '../../foundation/toggleId';
import { idsOf } from './generationSources';

type PresentationSourceSectionProps = {
  icon: Icon;
  title: string;
  empty: string;
  /**
   * The ids are the keys of the rows, so each may occur only once in a list.
   */
  sources: readonly Source[];
  /**
   * Should hold only ids from `sources`, because its length is set against theirs: 2 ids beside 3
   * sources count as 2 of 3 selected.
   */
  selectedIds: readonly string[];
  /**
   * Gets the complete next selection, not the one id that changed.
   */
  onChange: (ids: readonly string[]) => void;
  /**
   * Both are joined with `title` for the labels, so that the controls of several sections side by
   * side can be told apart.
   */
  texts: { selectAll: string; clear: string };
  /** A deck is being ordered: what is ticked now is for the next try. */
  busy: boolean;
};

/** One kind of sources that a deck can be made from. */
export const PresentationSourceSection = ({
  icon,
  title,
  empty,
  sources,
  selectedIds,
  onChange,
  texts,
  busy,
}: PresentationSourceSectionProps) => (
  <SourceListFrame
    icon={icon}
    title={title}
    empty={empty}
    selectionControl={
      <SelectAllCheckbox
        totalCount={sources.length}
        selectedCount={selectedIds.length}
        disabled={busy}
        selectAllLabel={`${texts.selectAll}: ${title}`}
        clearAllLabel={`${texts.clear}: ${title}`}
        onToggle={(all) => onChange(all ? idsOf(sources) : [])}
      />
    }
  >
    {sources.map(({ id, name, note }) => (
      <li key={id}>
        <button
          type="button"
          className="SourceList-row SourceToggle"
          title={name}
          aria-pressed={selectedIds.includes(id)}
          onClick={() => onChange(toggleId(selectedIds, id))}
        >
          <span className="SourceToggle-mark">
            <Check size={12} aria-hidden />
          </span>
          <SourceLines name={name} note={note} />
        </button>
      </li>
    ))}
  </SourceListFrame>
);
