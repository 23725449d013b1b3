/*
 * Draws the two text fields of a project draft. Each keystroke that the limits let through goes to
 * `draft.change`, and the new draft comes back as the field's value, so no text is kept here. The
 * limits are the same constants that the counters show.
 */
import type { Ref } from 'react';
import { TextAreaField } from '../widgets/fields/TextAreaField';
import { TextField } from '../widgets/fields/TextField';
import { countChars } from '../widgets/fields/textLength';
import { useLimitedText } from '../widgets/fields/useLimitedText';
import { longestDescription, longestName, type ProjectDraft } from './useProjectDraft';

type FieldTexts = { label: string; placeholder: string };

type ProjectTextFieldsProps = {
  draft: ProjectDraft;
  name: FieldTexts;
  description: FieldTexts;
  /**
   * Handed to the name's input, so that the owner of the form can reach that element.
   */
  nameField: Ref<HTMLInputElement>;
};

/** Name and description of a new project, with what their limits leave. */
export function ProjectTextFields({ draft, name, description, nameField }: ProjectTextFieldsProps) {
  const nameLimits = useLimitedText(
    draft.name,
    (text) => draft.change({ name: text }),
    longestName,
  );
  const descriptionLimits = useLimitedText(
    draft.description,
    (text) => draft.change({ description: text }),
    longestDescription,
  );
  // While a draft is being sent both fields are read-only, since the request already holds its
  // text; a failure opens them again. The counters take the text as typed, whereas sending trims
  // it.
  return (
    <>
      <TextField
        {...name}
        ref={nameField}
        required
        autoComplete="off"
        readOnly={draft.isSending}
        value={draft.name}
        {...nameLimits}
        counter={{ length: countChars(draft.name), max: longestName }}
      />
      <TextAreaField
        {...description}
        readOnly={draft.isSending}
        value={draft.description}
        {...descriptionLimits}
        counter={{ length: countChars(draft.description), max: longestDescription }}
      />
    </>
  );
}
