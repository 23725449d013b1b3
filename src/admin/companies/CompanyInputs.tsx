import { useUnsavedWork } from '../../foundation/stores/useUnsavedWork';
import { isFocusFree } from '../../foundation/widgets/focus/holdPlaces';
import { useMasterTexts } from '../texts/useMasterTexts';
import { type CompanyDraft, companyEdits, typeCompany } from './companyDrafts';

type CompanyInputsProps = {
  draftKey: string;
  draft: CompanyDraft;
  /** The name is typed into at once. */
  takesFocus?: boolean;
  disabled?: boolean;
};

/** Not while somebody searches, and finds the row that they had left open. */
function takeFreeFocus(field: HTMLInputElement | null) {
  if (isFocusFree()) field?.focus();
}

export function CompanyInputs({ draftKey, draft, takesFocus, disabled }: CompanyInputsProps) {
  const { companies, common } = useMasterTexts().texts;
  const labels = { name: companies.namePlaceholder, description: common.description };
  // While they are on screen: nobody knows whether a row that isn't there was deleted.
  useUnsavedWork(Object.keys(companyEdits(draft)).length > 0);
  return (['name', 'description'] as const).map((field) => (
    <input
      key={field}
      className="TextInput"
      aria-label={labels[field]}
      placeholder={labels[field]}
      ref={takesFocus && field === 'name' ? takeFreeFocus : undefined}
      value={draft.typed[field]}
      disabled={disabled}
      onChange={({ target }) => typeCompany(draftKey, { [field]: target.value })}
    />
  ));
}
