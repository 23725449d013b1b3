import type { RefObject } from 'react';
import { type Store, useStore } from '../../foundation/stores/Store';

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
  return (
    <textarea
      ref={ref}
      className="TextInput"
      rows={5}
      // The live field has no limit: a longer note stays whole, and only takes no more.
      maxLength={longestNote}
      aria-label={label}
      placeholder={placeholder}
      value={useStore(text)}
      onChange={(event) => text.set(event.target.value)}
      // "disabled" would take the focus away, and after a failure the user writes on.
      readOnly={isSaving}
      aria-disabled={isSaving}
    />
  );
}
