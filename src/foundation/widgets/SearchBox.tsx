import { useRef } from 'react';
import type { ComponentProps } from 'react';
import { classNames } from './classNames';
import { Search, X } from './icons';

type SearchBoxProps = Omit<ComponentProps<'input'>, 'value' | 'onChange' | 'type'> & {
  /** Accessible name; the placeholder is often the same text. */
  label: string;
  value: string;
  onChange: (text: string) => void;
  /** Names the button that empties the box; without it there is none. */
  clearLabel?: string;
};

export function SearchBox({
  label,
  value,
  onChange,
  clearLabel,
  className,
  ...input
}: SearchBoxProps) {
  const box = useRef<HTMLInputElement>(null);

  function clear() {
    onChange('');
    box.current?.focus();
  }

  return (
    <div className={classNames('SearchBox', className)}>
      <Search size={18} aria-hidden />
      <input
        ref={box}
        className="SearchBox-input"
        type="search"
        enterKeyHint="search"
        autoComplete="off"
        placeholder={label}
        {...input}
        aria-label={label}
        value={value}
        onChange={(event) => onChange(event.target.value)}
      />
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
