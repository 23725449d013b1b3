import { useLayoutEffect, useRef, useState } from 'react';
import type { KeyboardEvent } from 'react';
import { isComposing } from '../../text/isComposing';
import { Check } from '../icons';
import { MobileSheet } from '../dialogs/MobileSheet';
import type { PickerCopy } from './pickerCopy';
import { filterPickerItems, isSelectionChanged, toggleSelection } from './pickerItems';
import type { PickerItem } from './pickerItems';
import { RemovableChip } from '../RemovableChip';
import { SearchBox } from '../fields/SearchBox';

type OptionPickerProps = {
  title: string;
  items: readonly PickerItem[];
  /** Read when the picker opens; later changes do not reset what is being chosen. */
  selected: readonly string[];
  multiple?: boolean;
  searchable?: boolean;
  /** Called at each choice; with `multiple` only when the user saves. */
  onSelect: (codes: string[]) => void;
  onClose: () => void;
  copy: PickerCopy;
};

/** A full-screen list for choosing one option or several. */
export function OptionPicker({
  title,
  items,
  selected,
  multiple = false,
  searchable = true,
  onSelect,
  onClose,
  copy,
}: OptionPickerProps) {
  const [chosen, setChosen] = useState<readonly string[]>(selected);
  const [query, setQuery] = useState('');

  function choose(code: string) {
    if (multiple) {
      setChosen(toggleSelection(chosen, code));
      return;
    }
    setChosen([code]);
    onSelect([code]);
  }

  function save() {
    onSelect([...chosen]);
    onClose();
  }

  return (
    <MobileSheet
      className="OptionPicker"
      title={title}
      backLabel={multiple ? copy.cancel : (copy.back ?? copy.cancel)}
      onClose={onClose}
      action={
        multiple
          ? { label: copy.save, onClick: save, disabled: !isSelectionChanged(selected, chosen) }
          : undefined
      }
    >
      {multiple && (
        <ChosenChips items={items} codes={chosen} removeLabel={copy.remove} onRemove={choose} />
      )}
      {searchable && <SearchBox label={copy.search} value={query} onChange={setQuery} />}
      <OptionList
        label={title}
        items={searchable ? filterPickerItems(items, query) : items}
        chosen={chosen}
        multiple={multiple}
        emptyText={copy.empty}
        onChoose={choose}
      />
    </MobileSheet>
  );
}

type ChosenChipsProps = {
  items: readonly PickerItem[];
  codes: readonly string[];
  removeLabel: string;
  onRemove: (code: string) => void;
};

function ChosenChips({ items, codes, removeLabel, onRemove }: ChosenChipsProps) {
  return (
    <ul className="OptionPicker-chips">
      {codes.map((code) => {
        const label = items.find((item) => item.code === code)?.label ?? code.toUpperCase();
        return (
          <li key={code}>
            <RemovableChip
              label={label}
              code={code.toUpperCase()}
              removeLabel={removeLabel}
              onRemove={codes.length > 1 && (() => onRemove(code))}
            />
          </li>
        );
      })}
    </ul>
  );
}

type OptionListProps = {
  label: string;
  items: readonly PickerItem[];
  chosen: readonly string[];
  multiple: boolean;
  emptyText: string;
  onChoose: (code: string) => void;
};

function OptionList({ label, items, chosen, multiple, emptyText, onChoose }: OptionListProps) {
  const list = useRef<HTMLDivElement>(null);
  const opensAtChoice = useRef(!multiple);
  // Tab stops only once in the list, at the chosen option. The arrow keys lead to the others.
  const isOpenFor = (item: PickerItem) => !item.disabled && chosen.includes(item.code);
  const tabStop = items.find(isOpenFor) ?? items.find((item) => !item.disabled);

  useLayoutEffect(() => {
    const row = list.current?.querySelector<HTMLElement>('[aria-selected="true"]');
    if (!opensAtChoice.current || !list.current || !row) return;
    list.current.scrollTop = row.offsetTop - (list.current.clientHeight - row.offsetHeight) / 2;
  }, []);

  function handleKey(event: KeyboardEvent<HTMLElement>) {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (!step || isComposing(event)) return;
    event.preventDefault();
    const rows = [...event.currentTarget.querySelectorAll<HTMLElement>('button:enabled')];
    rows[rows.findIndex((row) => row === document.activeElement) + step]?.focus();
  }

  if (items.length === 0) return <p className="OptionPicker-empty">{emptyText}</p>;
  return (
    <div
      ref={list}
      className="OptionPicker-list"
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- A <select> shows no such rows.
      role="listbox"
      tabIndex={-1}
      aria-label={label}
      aria-multiselectable={multiple}
      onKeyDown={handleKey}
    >
      {items.map((item) => (
        <button
          key={item.code}
          type="button"
          // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- <option> lives in <select> only.
          role="option"
          className="OptionPicker-row"
          aria-selected={chosen.includes(item.code)}
          disabled={item.disabled}
          tabIndex={item === tabStop ? 0 : -1}
          onClick={() => onChoose(item.code)}
        >
          <span className="OptionPicker-box" data-round={!multiple || undefined}>
            <Check size={14} aria-hidden />
          </span>
          <span className="OptionPicker-label">
            {item.label}
            {item.disabled && item.hint && <span className="OptionPicker-hint">{item.hint}</span>}
          </span>
          <span className="OptionPicker-code">{(item.codeLabel ?? item.code).toUpperCase()}</span>
        </button>
      ))}
    </div>
  );
}
