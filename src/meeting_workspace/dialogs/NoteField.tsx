import type { RefObject } from 'react';
import { type Store, useStore } from '../../foundation/stores/Store';
import { useLimitedText } from '../../foundation/widgets/fields/useLimitedText';

const longestNote = 3000;

type NoteFieldProps = {
  ref: RefObject<HTMLTextAreaElement | null>;
  text: Store<string>;
  label: string;
  placeholder: string;
  isSaving: boolean;
};

/** Where a dialog's note is written. Only this field is drawn as one types. */
export function NoteField({ ref, text, label, placeholder, isSaving }: NoteFieldProps) {
  const value = useStore(text);
  return (
    <textarea
      ref={ref}
      className="TextInput"
      rows={5}
      aria-label={label}
      placeholder={placeholder}
      value={value}
      {...useLimitedText(value, text.set, longestNote)}
      // "disabled" would take the focus away, and after a failure the user writes on.
      readOnly={isSaving}
      aria-disabled={isSaving}
    />
  );
}
