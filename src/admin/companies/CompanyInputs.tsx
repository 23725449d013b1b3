import type { Company } from '../../foundation/records/master';
import { isFocusFree } from '../../foundation/widgets/focus/holdPlaces';
import { useMasterTexts } from '../texts/useMasterTexts';

export type CompanyFields = Pick<Company, 'name' | 'description'>;

export type TypedCompany = { name: string; description: string };

/** What was typed, as it is sent. */
export const companyFields = ({ name, description }: TypedCompany): CompanyFields => ({
  name: name.trim(),
  description: description.trim() || null,
});

/** The fields that were changed on purpose; other administrators may have changed the rest. */
export function companyEdits(opened: TypedCompany, typed: TypedCompany): Partial<CompanyFields> {
  const before: Record<string, unknown> = companyFields(opened);
  const now = Object.entries(companyFields(typed));
  return Object.fromEntries(now.filter(([field, text]) => text !== before[field]));
}

type CompanyInputsProps = {
  typed: TypedCompany;
  /** The name is typed into at once. */
  takesFocus?: boolean;
  disabled?: boolean;
  onChange: (change: Partial<TypedCompany>) => void;
};

/** Not while somebody searches, and finds the row that they had left open. */
function takeFreeFocus(field: HTMLInputElement | null) {
  if (isFocusFree()) field?.focus();
}

export function CompanyInputs({ typed, takesFocus, disabled, onChange }: CompanyInputsProps) {
  const { companies, common } = useMasterTexts().texts;
  const labels = { name: companies.namePlaceholder, description: common.description };
  return (['name', 'description'] as const).map((field) => (
    <input
      key={field}
      className="TextInput"
      aria-label={labels[field]}
      placeholder={labels[field]}
      ref={takesFocus && field === 'name' ? takeFreeFocus : undefined}
      value={typed[field]}
      disabled={disabled}
      onChange={({ target }) => onChange({ [field]: target.value })}
    />
  ));
}
