import { useLimitedText } from './useLimitedText';

type AutoGrowTextareaProps = {
  value: string;
  onChange: (text: string) => void;
  /** In code points. */
  maxLength?: number;
  placeholder?: string;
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
  const limits = useLimitedText(value, onChange, maxLength);

  // The style sheet draws `data-text` invisibly behind the field, which becomes as high as that text.
  return (
    <div className="AutoGrowTextarea" data-text={value}>
      <textarea
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- Only where the user has asked to write.
        autoFocus={autoFocus}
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
