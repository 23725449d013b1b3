import { ColorInput } from '../../../foundation/widgets/fields/ColorInput';
import { Field } from '../../../foundation/widgets/fields/Field';
import { TextAreaField } from '../../../foundation/widgets/fields/TextAreaField';
import { TextField } from '../../../foundation/widgets/fields/TextField';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
import type { CatalogForm } from './catalogForm';
import { type CatalogKind, maxNameLength } from './catalogRules';

type CatalogFieldsProps = {
  kind: CatalogKind;
  form: CatalogForm;
  disabled: boolean;
  onChange: (fields: Partial<CatalogForm>) => void;
};

export function CatalogFields({ kind, form, disabled, onChange }: CatalogFieldsProps) {
  const texts = issueText(usePlan().language);
  return (
    <fieldset className="CatalogFields" disabled={disabled}>
      <TextField
        label={texts.name}
        value={form.name}
        maxLength={maxNameLength}
        autoComplete="off"
        // oxlint-disable-next-line jsx-a11y/no-autofocus -- The press on "Add" or "Edit" asked for it.
        autoFocus
        onChange={({ target }) => onChange({ name: target.value })}
      />
      {kind === 'label' ? (
        <Field label={texts.color}>
          {(control) => (
            <ColorInput {...control} value={form.color} onChange={(color) => onChange({ color })} />
          )}
        </Field>
      ) : (
        <>
          <TextAreaField
            label={texts.description}
            rows={3}
            value={form.description}
            onChange={({ target }) => onChange({ description: target.value })}
          />
          <TextField
            label={texts.due}
            placeholder="YYYY-MM-DD"
            value={form.due_at}
            autoComplete="off"
            onChange={({ target }) => onChange({ due_at: target.value })}
          />
        </>
      )}
    </fieldset>
  );
}
