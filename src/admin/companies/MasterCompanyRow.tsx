import type { ReactNode } from 'react';
import type { Company } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { formatMasterDateTime } from '../format/masterFormats';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge } from '../widgets/MasterBadge';
import { CompanyInputs, type TypedCompany } from './CompanyInputs';

type MasterCompanyRowProps = {
  company: Company;
  /** While it is being edited. */
  typed: TypedCompany | undefined;
  /** Its own save or deletion runs. */
  isBusy: boolean;
  /** Some company's save or deletion runs. */
  isAnyBusy: boolean;
  onInvoice: () => void;
  onEdit: () => void;
  onDelete: () => void;
  onType: (change: Partial<TypedCompany>) => void;
  onSave: () => void;
  onCancel: () => void;
};

export function MasterCompanyRow({ typed, ...props }: MasterCompanyRowProps) {
  return (
    <li aria-label={props.company.name}>
      {typed ? <EditedCompany typed={typed} {...props} /> : <ShownCompany {...props} />}
    </li>
  );
}

type PartProps = Omit<MasterCompanyRowProps, 'typed'>;

function ShownCompany({ company, isAnyBusy, onInvoice, onEdit, onDelete }: PartProps) {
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
  typed,
  isBusy,
  isAnyBusy,
  onType,
  onSave,
  onCancel,
}: PartProps & { typed: TypedCompany }) {
  const { common } = useMasterTexts().texts;
  const canSave = !isAnyBusy && typed.name.trim() !== '';
  return (
    <form
      className="ConsoleRow CompanyRow"
      onSubmit={(event) => {
        event.preventDefault();
        if (canSave) onSave();
      }}
    >
      <div className="CompanyRow-fields">
        <CompanyInputs typed={typed} takesFocus disabled={isBusy} onChange={onType} />
      </div>
      <CompanyFacts company={company}>
        <Button type="submit" size="small" variant="primary" busy={isBusy} disabled={!canSave}>
          {common.save}
        </Button>
        <Button size="small" disabled={isBusy} onClick={onCancel}>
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
