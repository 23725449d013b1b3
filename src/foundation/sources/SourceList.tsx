/*
 * Renders one titled list of sources with a checkbox per row and a select-all box in the header.
 * It holds no selection of its own: `SourceList` reads `selectedIds`, and a tick, single or for
 * all, works out the next full list of ids and hands it to `onChange`, so it shows only once the
 * caller passes the new ids back. `SourceListFrame` supplies the section, header and empty text,
 * and `SourceLines` the two lines of a row.
 */
import './sources.css';
import type { ReactNode } from 'react';
import { Checkbox } from '../widgets/fields/Checkbox';
import { classNames } from '../widgets/classNames';
import type { Icon } from '../widgets/icons';
import { SelectAllCheckbox } from '../widgets/fields/SelectAllCheckbox';
import { toggleId } from '../toggleId';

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
   * Expected to be ids from `sources`, without repeats: the header and the select-all box go by
   * their number alone.
   */
  selectedIds: readonly string[];
  /**
   * Gets the whole next selection, not the change: ids in the order of `sources` when all are
   * ticked, an empty array when cleared.
   */
  onChange: (ids: string[]) => void;
  emptyText: string;
  /** The title follows them: "Select all: Documents". */
  selectAllLabel: string;
  clearAllLabel: string;
  disabled?: boolean;
  partNames?: string | undefined;
};

/** One kind of sources for the assistant to work from, with those ticked that it may use. */
export function SourceList({
  icon,
  title,
  sources,
  selectedIds,
  onChange,
  emptyText,
  selectAllLabel,
  clearAllLabel,
  disabled = false,
  partNames,
}: SourceListProps) {
  return (
    <SourceListFrame
      icon={icon}
      title={title}
      empty={emptyText}
      partNames={partNames}
      selectionControl={
        <>
          <span className="SourceList-count">{`${selectedIds.length}/${sources.length}`}</span>
          <SelectAllCheckbox
            totalCount={sources.length}
            selectedCount={selectedIds.length}
            disabled={disabled}
            selectAllLabel={`${selectAllLabel}: ${title}`}
            clearAllLabel={`${clearAllLabel}: ${title}`}
            onToggle={(all) => onChange(all ? sources.map(({ id }) => id) : [])}
          />
        </>
      }
    >
      {sources.map(({ id, name, note }) => (
        <li key={id} title={name}>
          <Checkbox
            className="SourceList-row"
            checked={selectedIds.includes(id)}
            disabled={disabled}
            onChange={() => onChange(toggleId(selectedIds, id))}
            label={<SourceLines name={name} note={note} />}
          />
        </li>
      ))}
    </SourceListFrame>
  );
}

/**
 * The frame tests `children.length`, so it needs an array of rows and not a single element.
 * `SourceList` meets this by passing the result of `map` as its only child.
 */
type SourceListFrameProps = {
  icon: Icon;
  title: string;
  /** Said when there is no row. */
  empty: string;
  /** At the right end of the header. */
  selectionControl: ReactNode;
  /** Lets other style sheets reach "x-section" and "x-list". */
  partNames?: string | undefined;
  /** Some `li`. */
  children: readonly ReactNode[];
};

/** Header and scrolling rows of one kind of sources. */
export const SourceListFrame = ({
  icon: IconShape,
  title,
  empty,
  selectionControl,
  partNames,
  children,
}: SourceListFrameProps) => (
  <section
    className={classNames('SourceList', partNames && `${partNames}-section`)}
    aria-label={title}
  >
    <div className="SourceList-header">
      <IconShape size={16} aria-hidden />
      <h4 className="SourceList-title">{title}</h4>
      {selectionControl}
    </div>
    {children.length === 0 && <p className="SourceList-empty">{empty}</p>}
    <ul className={classNames('SourceList-rows', partNames && `${partNames}-list`)}>{children}</ul>
  </section>
);

/**
 * An empty note counts as none and leaves out the second line.
 */
export const SourceLines = ({ name, note }: Pick<Source, 'name' | 'note'>) => (
  <span className="SourceList-lines">
    <span className="SourceList-name">{name}</span>
    {note && <span className="SourceList-note">{note}</span>}
  </span>
);
