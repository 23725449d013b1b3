import type { ReactNode } from 'react';
import type { Company } from '../../foundation/records/master';
import { useStored } from '../../foundation/stores/useStored';
import { Button } from '../../foundation/widgets/Button';
import { formatMasterDateTime } from '../format/masterFormats';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge } from '../widgets/MasterBadge';
import { type CompanyDraft, companyDrafts } from './companyDrafts';
import { CompanyInputs } from './CompanyInputs';

type MasterCompanyRowProps = {
  company: Company;
  /** Some company's save or deletion runs. */
  isAnyBusy: boolean;
  onInvoice: () => void;
  onEdit: () => void;
  onDelete: () => void;
  onSave: (draft: CompanyDraft) => void;
};

export function MasterCompanyRow(props: MasterCompanyRowProps) {
  const { company } = props;
  const draft = useStored(companyDrafts, company.id);
  return (
    <li aria-label={company.name}>
      {draft ? <EditedCompany draft={draft} {...props} /> : <ShownCompany {...props} />}
    </li>
  );
}

function ShownCompany({ company, isAnyBusy, onInvoice, onEdit, onDelete }: MasterCompanyRowProps) {
  const { companies: own, common } = useMasterTexts().texts;
  const hasUsers = company.users_count > 0;
  return (
    <div className="ConsoleRow CompanyRow">
      <div className="ConsoleRow-lines">
        <p className="ConsoleRow-title Truncate">{company.name}</p>
        <p className="ConsoleRow-text Truncate">{company.description || common.noDescription}</p>
      </div>
      <CompanyFacts company={company}>
        <Button
          size="small"
          aria-description={company.name}
          disabled={isAnyBusy}
          onClick={onInvoice}
        >
          {own.invoice}
        </Button>
        <Button size="small" aria-description={company.name} disabled={isAnyBusy} onClick={onEdit}>
          {common.edit}
        </Button>
        <Button
          size="small"
          variant="danger"
          disabled={isAnyBusy || hasUsers}
          title={hasUsers ? own.deleteDisabled : undefined}
          aria-description={hasUsers ? undefined : company.name}
          onClick={onDelete}
        >
          {common.delete}
        </Button>
      </CompanyFacts>
    </div>
  );
}

function EditedCompany({
  company,
  draft,
  isAnyBusy,
  onSave,
}: MasterCompanyRowProps & { draft: CompanyDraft }) {
  const { common } = useMasterTexts().texts;
  const { typed, isSaving } = draft;
  const canSave = !isAnyBusy && !isSaving && typed.name.trim() !== '';
  return (
    <form
      className="ConsoleRow CompanyRow"
      onSubmit={(event) => {
        event.preventDefault();
        if (canSave) onSave(draft);
      }}
    >
      <div className="CompanyRow-fields">
        <CompanyInputs draftKey={company.id} draft={draft} takesFocus disabled={isSaving} />
      </div>
      <CompanyFacts company={company}>
        <Button type="submit" size="small" variant="primary" busy={isSaving} disabled={!canSave}>
          {common.save}
        </Button>
        <Button size="small" disabled={isSaving} onClick={() => companyDrafts.remove(company.id)}>
          {common.cancel}
        </Button>
      </CompanyFacts>
    </form>
  );
}

/** The columns that editing leaves as they are, and the row's buttons. */
function CompanyFacts({ company, children }: { company: Company; children: ReactNode }) {
  const { language, texts } = useMasterTexts();
  const { users_count: users, managers_count: managers } = company;
  return (
    <>
      <div className="ConsoleRow-pills">
        <MasterBadge tone="blue">
          {users} {texts.companies.users}
        </MasterBadge>
        <MasterBadge tone={managers > 0 ? 'green' : 'slate'}>
          {managers} {texts.common.managers}
        </MasterBadge>
      </div>
      <time className="ConsoleRow-time">{formatMasterDateTime(company.created_at, language)}</time>
      <div className="ConsoleRow-actions">{children}</div>
    </>
  );
}
