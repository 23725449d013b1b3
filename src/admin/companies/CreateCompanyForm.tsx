import { DraftStore } from '../../foundation/stores/DraftStore';
import { useStored } from '../../foundation/stores/useStored';
import { Button } from '../../foundation/widgets/Button';
import { Plus } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';
import {
  type CompanyFields,
  companyFields,
  CompanyInputs,
  type TypedCompany,
} from './CompanyInputs';

type CreateCompanyFormProps = {
  /** Whether it was created; what was typed stays otherwise. */
  onCreate: (fields: CompanyFields) => Promise<boolean>;
};

type Draft = { typed: TypedCompany; isCreating: boolean };

const nothingTyped = { name: '', description: '' };
const noDraft: Draft = { typed: nothingTyped, isCreating: false };

/** What was typed is still there after a look at another panel. */
const drafts = new DraftStore<Draft>(
  ({ typed }) => `${typed.name}${typed.description}`.trim() !== '',
);
const draftId = 'company';
const readDraft = () => drafts.get(draftId) ?? noDraft;

export function CreateCompanyForm({ onCreate }: CreateCompanyFormProps) {
  const own = useMasterTexts().texts.companies;
  const { typed, isCreating } = useStored(drafts, draftId) ?? noDraft;

  async function createCompany() {
    if (!typed.name.trim() || isCreating) return;
    drafts.set(draftId, { typed, isCreating: true });
    const isCreated = await onCreate(companyFields(typed));
    // The next company may be in the fields by then.
    const { typed: now } = readDraft();
    drafts.set(draftId, {
      typed: isCreated && now === typed ? nothingTyped : now,
      isCreating: false,
    });
  }

  function type(change: Partial<TypedCompany>) {
    const draft = readDraft();
    drafts.set(draftId, { ...draft, typed: { ...draft.typed, ...change } });
  }

  return (
    <form
      className="CreateCompanyForm"
      onSubmit={(event) => {
        event.preventDefault();
        void createCompany();
      }}
    >
      <CompanyInputs typed={typed} onChange={type} />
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
