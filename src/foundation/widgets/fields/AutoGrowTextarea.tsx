import { useEffect, useRef } from 'react';
import { useLimitedText } from './useLimitedText';

type AutoGrowTextareaProps = {
  value: string;
  onChange: (text: string) => void;
  /** In code points. */
  maxLength?: number;
  placeholder?: string;
  /** Takes the focus, with the caret after the last character. */
  autoFocus?: boolean;
  /** Accessible name, where no label on the page names it. */
  label?: string;
};

/** A text field that always shows its whole content. */
export function AutoGrowTextarea({
  value,
  onChange,
  maxLength = Infinity,
  placeholder,
  autoFocus = false,
  label,
}: AutoGrowTextareaProps) {
  const textarea = useRef<HTMLTextAreaElement>(null);
  const limits = useLimitedText(value, onChange, maxLength);

  useEffect(() => {
    const element = textarea.current;
    if (!autoFocus || !element) return;
    element.focus();
    element.setSelectionRange(element.value.length, element.value.length);
  }, [autoFocus]);

  // The style sheet draws `data-text` invisibly behind the field, which becomes as high as that text.
  return (
    <div className="AutoGrowTextarea" data-text={value}>
      <textarea
        ref={textarea}
        className="TextInput"
        rows={1}
        value={value}
        placeholder={placeholder}
        aria-label={label}
        {...limits}
      />
    </div>
  );
}
