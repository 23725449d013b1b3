import type { Dispatch, SetStateAction } from 'react';
import type { Company } from '../../foundation/records/master';
import { useMasterTexts } from '../texts/useMasterTexts';

export type CompanyFields = Pick<Company, 'name' | 'description'>;

type TypedCompany = { name: string; description: string };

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
  onChange: Dispatch<SetStateAction<TypedCompany>>;
};

export function CompanyInputs({ typed, takesFocus, disabled, onChange }: CompanyInputsProps) {
  const { companies, common } = useMasterTexts().texts;
  const labels = { name: companies.namePlaceholder, description: common.description };
  return (['name', 'description'] as const).map((field) => (
    <input
      key={field}
      className="TextInput"
      aria-label={labels[field]}
      placeholder={labels[field]}
      // oxlint-disable-next-line jsx-a11y/no-autofocus -- It stands where "Edit" was pressed.
      autoFocus={takesFocus && field === 'name'}
      value={typed[field]}
      disabled={disabled}
      onChange={({ target }) => onChange((before) => ({ ...before, [field]: target.value }))}
    />
  ));
}
