import { useStored } from '../../foundation/stores/useStored';
import { Button } from '../../foundation/widgets/Button';
import { Plus } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';
import {
  companyDrafts,
  type CompanyFields,
  companyFields,
  newCompany,
  noDraft,
  sendCompany,
} from './companyDrafts';
import { CompanyInputs } from './CompanyInputs';

type CreateCompanyFormProps = {
  /** Whether it was created; what was typed stays otherwise. */
  onCreate: (fields: CompanyFields) => Promise<boolean>;
};

export function CreateCompanyForm({ onCreate }: CreateCompanyFormProps) {
  const own = useMasterTexts().texts.companies;
  const draft = useStored(companyDrafts, newCompany) ?? noDraft;
  const { typed, isSaving } = draft;
  const isNamed = typed.name.trim() !== '';
  return (
    <form
      className="CreateCompanyForm"
      onSubmit={(event) => {
        event.preventDefault();
        if (isNamed && !isSaving)
          void sendCompany(newCompany, draft, () => onCreate(companyFields(typed)));
      }}
    >
      <CompanyInputs draftKey={newCompany} draft={draft} />
      <Button type="submit" variant="primary" icon={Plus} busy={isSaving} disabled={!isNamed}>
        {isSaving ? own.creating : own.create}
      </Button>
    </form>
  );
}
