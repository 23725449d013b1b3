import { useEffect, useRef } from 'react';
import type { ComponentProps, RefObject } from 'react';
import { isComposing } from '../../text/isComposing';
import { classNames } from '../classNames';
import { Search, X } from '../icons';
import { layerCount } from '../dialogs/overlayLayers';
import { Spinner } from '../Spinner';

type SearchBoxProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'type'> & {
  /** Accessible name; the placeholder is often the same text. */
  label: string;
  value: string;
  onChange: (text: string) => void;
  /** Names the button that empties the box; without it there is none. */
  clearLabel?: string;
  /** A key that leads to the box from anywhere on the page. Only one box of a page can have one. */
  shortcut?: string;
  /** Called by the button that empties the box, for searches that are otherwise sent by a press. */
  onClear?: () => void;
  /** While the server looks, a spinner takes the icon's place. */
  busy?: boolean;
};

export function SearchBox({
  label,
  value,
  onChange,
  clearLabel,
  shortcut,
  onClear,
  busy = false,
  className,
  ...input
}: SearchBoxProps) {
  const box = useRef<HTMLInputElement>(null);
  useShortcut(box, shortcut);

  function clear() {
    onChange('');
    onClear?.();
    box.current?.focus();
  }

  return (
    <div className={classNames('SearchBox', className)}>
      {busy ? <Spinner size={18} /> : <Search size={18} aria-hidden />}
      <input
        ref={box}
        className="SearchBox-input"
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        placeholder={label}
        {...input}
        aria-label={label}
        aria-keyshortcuts={shortcut}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
      {shortcut && (
        <kbd className="SearchBox-shortcut" aria-hidden>
          {shortcut}
        </kbd>
      )}
      {clearLabel && value && (
        <button
          type="button"
          className="SearchBox-clear"
          aria-label={clearLabel}
          title={clearLabel}
          onClick={clear}
        >
          <X size={16} aria-hidden />
        </button>
      )}
    </div>
  );
}

const isWriting = (element: Element | null) =>
  element?.matches('input, textarea, select, [contenteditable]') ?? false;

function useShortcut(box: RefObject<HTMLInputElement | null>, shortcut: string | undefined) {
  useEffect(() => {
    if (!shortcut) return;
    const focusBox = (event: KeyboardEvent) => {
      const hasModifier = event.ctrlKey || event.metaKey || event.altKey;
      if (event.key !== shortcut || hasModifier || isComposing(event)) return;
      if (layerCount.getSnapshot() > 0 || isWriting(document.activeElement)) return;
      event.preventDefault();
      box.current?.focus();
    };
    window.addEventListener('keydown', focusBox);
    return () => window.removeEventListener('keydown', focusBox);
  }, [box, shortcut]);
}
