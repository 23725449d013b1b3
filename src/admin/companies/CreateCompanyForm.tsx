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
    if (await onCreate(companyFields(typed))) setTyped(nothingTyped);
    setIsCreating(false);
  }

  return (
    <div className="CreateCompanyForm">
      <CompanyInputs typed={typed} onChange={setTyped} />
      <Button
        variant="primary"
        icon={Plus}
        busy={isCreating}
        disabled={!typed.name.trim()}
        onClick={() => void createCompany()}
      >
        {isCreating ? own.creating : own.create}
      </Button>
    </div>
  );
}
