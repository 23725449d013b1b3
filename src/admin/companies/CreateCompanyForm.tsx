import { useState } from 'react';
import { Button } from '../../foundation/widgets/Button';
import { Plus } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';
import { type CompanyFields, companyFields, CompanyInputs } from './CompanyInputs';

type CreateCompanyFormProps = {
  /** Whether it was created; what was typed stays otherwise. */
  onCreate: (fields: CompanyFields) => Promise<boolean>;
};

const nothingTyped = { name: '', description: '' };

export function CreateCompanyForm({ onCreate }: CreateCompanyFormProps) {
  const own = useMasterTexts().texts.companies;
  const [typed, setTyped] = useState(nothingTyped);
  const [isCreating, setIsCreating] = useState(false);

  async function createCompany() {
    if (!typed.name.trim() || isCreating) return;
    setIsCreating(true);
    // The next company may be in the fields by then.
    if (await onCreate(companyFields(typed))) {
      setTyped((now) => (now === typed ? nothingTyped : now));
    }
    setIsCreating(false);
  }

  return (
    <form
      className="CreateCompanyForm"
      onSubmit={(event) => {
        event.preventDefault();
        void createCompany();
      }}
    >
      <CompanyInputs typed={typed} onChange={setTyped} />
      <Button
        type="submit"
        variant="primary"
        icon={Plus}
        busy={isCreating}
        disabled={!typed.name.trim()}
      >
        {isCreating ? own.creating : own.create}
      </Button>
    </form>
  );
}
