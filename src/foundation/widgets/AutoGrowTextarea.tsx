import { useEffect, useRef } from 'react';

type AutoGrowTextareaProps = {
  value: string;
  onChange: (text: string) => void;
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
  placeholder,
  autoFocus = false,
  label,
}: AutoGrowTextareaProps) {
  const textarea = useRef<HTMLTextAreaElement>(null);

  useEffect(() => {
    const element = textarea.current;
    if (!autoFocus || !element) return;
    element.focus();
    element.setSelectionRange(element.value.length, element.value.length);
  }, [autoFocus]);

  // The style sheet draws the same text invisibly behind the field, which takes its height.
  return (
    <div className="AutoGrowTextarea" data-text={value}>
      <textarea
        ref={textarea}
        className="TextInput"
        rows={1}
        value={value}
        placeholder={placeholder}
        aria-label={label}
        onChange={(event) => onChange(event.target.value)}
      />
    </div>
  );
}
