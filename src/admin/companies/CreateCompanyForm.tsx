import { useState } from 'react';
import { Button } from '../../foundation/widgets/Button';
import { Plus } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';
import { type CompanyFields, companyFields } from './companyFields';

type CreateCompanyFormProps = {
  /** Whether it was created; what was typed stays otherwise. */
  onCreate: (fields: CompanyFields) => Promise<boolean>;
};

export function CreateCompanyForm({ onCreate }: CreateCompanyFormProps) {
  const { companies: own, common } = useMasterTexts().texts;
  const [name, setName] = useState('');
  const [description, setDescription] = useState('');
  const [isCreating, setIsCreating] = useState(false);

  async function createCompany() {
    if (!name.trim() || isCreating) return;
    setIsCreating(true);
    if (await onCreate(companyFields(name, description))) {
      setName('');
      setDescription('');
    }
    setIsCreating(false);
  }

  return (
    <div className="CreateCompanyForm">
      <input
        className="TextInput"
        aria-label={own.namePlaceholder}
        placeholder={own.namePlaceholder}
        value={name}
        onChange={({ target }) => setName(target.value)}
      />
      <input
        className="TextInput"
        aria-label={common.description}
        placeholder={common.description}
        value={description}
        onChange={({ target }) => setDescription(target.value)}
      />
      <Button
        variant="primary"
        icon={Plus}
        busy={isCreating}
        disabled={!name.trim()}
        onClick={() => void createCompany()}
      >
        {isCreating ? own.creating : own.create}
      </Button>
    </div>
  );
}
