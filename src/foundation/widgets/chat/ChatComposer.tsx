import type { ComponentProps, KeyboardEvent } from 'react';
import { isComposing } from '../../text/isComposing';
import { classNames } from '../classNames';
import { SendHorizontal } from '../icons';
import { Spinner } from '../Spinner';

type ChatComposerProps = Omit<ComponentProps<'textarea'>, 'value' | 'onChange'> & {
  /** Accessible name; the placeholder is often the same text. */
  label: string;
  sendLabel: string;
  value: string;
  onChange: (text: string) => void;
  /** Called when there is something to send. */
  onSend: () => void;
  /** An answer is awaited: the next question can be written, not sent. */
  busy?: boolean;
  /** Further class names, for screens that dress the field and the button in their own way. */
  partClassNames?: { field: string; send: string };
};

/** Where a chat's next message is written. Enter sends it, with Shift it begins a new line. */
export function ChatComposer({
  label,
  sendLabel,
  value,
  onChange,
  onSend,
  busy = false,
  disabled = false,
  className,
  partClassNames,
  ...textarea
}: ChatComposerProps) {
  const canSend = !busy && !disabled && value.trim() !== '';

  function handleKey(event: KeyboardEvent) {
    if (event.key !== 'Enter' || event.shiftKey || isComposing(event)) return;
    event.preventDefault();
    if (canSend) onSend();
  }

  return (
    <div className={classNames('ChatComposer', className)}>
      {/* The style sheet draws `data-text` invisibly behind the field, which becomes as high as that text. */}
      <div className="ChatComposer-field" data-text={value}>
        <textarea
          placeholder={label}
          {...textarea}
          className={partClassNames?.field}
          rows={1}
          aria-label={label}
          value={value}
          disabled={disabled}
          onChange={(event) => onChange(event.target.value)}
          onKeyDown={handleKey}
        />
      </div>
      <button
        type="button"
        className={classNames('ChatComposer-send', partClassNames?.send)}
        aria-label={sendLabel}
        title={sendLabel}
        aria-busy={busy || undefined}
        disabled={!canSend}
        onClick={onSend}
      >
        {busy ? <Spinner /> : <SendHorizontal size={18} aria-hidden />}
      </button>
    </div>
  );
}
