import { apiClient } from '../../foundation/api/apiClient';
import { deleteIfThere } from '../../foundation/api/deleteIfThere';
import { detailText } from '../../foundation/api/failures';
import { postOnce } from '../../foundation/lists/postOnce';
import { holdsFields } from '../../foundation/records/holdsFields';
import type { Company } from '../../foundation/records/master';
import { Building2 } from '../../foundation/widgets/icons';
import { changeRecord } from '../lists/changeRecord';
import { leaveRow } from '../lists/leaveRow';
import { ListSearch } from '../lists/ListSearch';
import { MasterListBody } from '../lists/MasterListBody';
import { readRow } from '../lists/readRow';
import { useActionError } from '../lists/useActionError';
import { useBusyIds } from '../lists/useBusyIds';
import { useLatest } from '../../foundation/widgets/useLatest';
import { masterPath, useMasterList } from '../lists/useMasterList';
import { masterErrorKeys, masterErrorText } from '../texts/masterErrors';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterSectionCard } from '../widgets/MasterSectionCard';
import { CompanyInvoiceDialog } from './CompanyInvoiceDialog';
import {
  type CompanyDraft,
  companyEdits,
  type CompanyFields,
  editCompany,
  sendCompany,
} from './companyDrafts';
import { CreateCompanyForm } from './CreateCompanyForm';
import { MasterCompanyRow } from './MasterCompanyRow';
import { printCompanyInvoice } from './printCompanyInvoice';
import { useCompanyInvoice } from './useCompanyInvoice';

const path = `${masterPath}/companies`;

/** Companies group accounts, and pay for what those use. */
export function MasterCompaniesPanel() {
  const { language, texts } = useMasterTexts();
  const { companies: own, common } = texts;
  const list = useMasterList<Company>('companies', { pageSize: 10 });
  const latest = useLatest(list);
  const actionError = useActionError(list);
  const changes = useBusyIds();
  const invoices = useCompanyInvoice();
  const { open } = invoices;

  /** Whether the request succeeded; if not, the panel says why. */
  async function attempt(request: () => Promise<unknown>, fallback: string): Promise<boolean> {
    actionError.clear();
    try {
      await request();
      return true;
    } catch (failure) {
      void actionError.tell(detailText(failure, fallback));
      return false;
    }
  }

  async function createCompany(fields: CompanyFields) {
    const isCreated = await attempt(
      () =>
        postOnce<Company>(path, fields, {
          list: { path, params: { page: 1, page_size: 200, q: fields.name } },
          isSame: (company) => holdsFields(company, fields),
        }),
      masterErrorKeys.companiesCreate,
    );
    if (isCreated) {
      const { wantedPage, goToPage, reload } = latest.current;
      // An answer that is on its way doesn't know of it yet.
      if (wantedPage > 1) goToPage(1);
      else void reload();
    }
    return isCreated;
  }

  async function saveCompany(company: Company, draft: CompanyDraft) {
    const isSaved = await attempt(async () => {
      const now = await readRow<Company>('companies', company.id, { pageSize: 200 });
      const { name, description } = now ?? company;
      const fields: CompanyFields = { name, description, ...companyEdits(draft) };
      await changeRecord<Company>(
        () => apiClient.patch(`${path}/${encodeURIComponent(company.id)}`, fields),
        'companies',
        { id: company.id, ...fields },
        { pageSize: 200 },
      );
    }, masterErrorKeys.companiesUpdate);
    if (isSaved) await latest.current.reload();
    return isSaved;
  }

  async function deleteCompany({ id, name }: Company) {
    if (!window.confirm(own.deleteConfirm(name))) return;
    await changes.during(id, async () => {
      const request = () => deleteIfThere(`${path}/${encodeURIComponent(id)}`);
      if (await attempt(request, masterErrorKeys.companiesDelete)) await leaveRow(latest.current);
    });
  }

  return (
    <MasterSectionCard
      className="CompanyTable"
      title={own.title}
      description={own.description}
      action={<ListSearch placeholder={own.search} onSearch={list.applySearch} />}
    >
      <CreateCompanyForm onCreate={createCompany} />
      <MasterListBody
        list={list}
        error={actionError.text || (list.error ? masterErrorKeys.companiesLoad : '')}
        empty={{ title: own.emptyTitle, body: own.emptyBody, icon: Building2 }}
      >
        {(rows) => (
          <>
            <div className="ConsoleRow CompanyRow ConsoleTable-head" aria-hidden>
              <span>{own.company}</span>
              <span>{own.users}</span>
              <span>{common.createdAt}</span>
              <span>{common.actions}</span>
            </div>
            <ul className="ConsoleRows">
              {rows.map((company) => (
                <MasterCompanyRow
                  key={company.id}
                  company={company}
                  isAnyBusy={changes.isAny}
                  onInvoice={() => invoices.openCompanyInvoice(company)}
                  onEdit={() => {
                    actionError.clear();
                    editCompany(company);
                  }}
                  onDelete={() => void deleteCompany(company)}
                  onSave={(draft) =>
                    void changes.during(company.id, () =>
                      sendCompany(company.id, draft, () => saveCompany(company, draft)),
                    )
                  }
                />
              ))}
            </ul>
          </>
        )}
      </MasterListBody>
      {open && (
        <CompanyInvoiceDialog
          {...open}
          error={masterErrorText(open.error, texts)}
          onMonthChange={invoices.changeMonth}
          onClose={invoices.close}
          onPrint={() =>
            open.invoice && printCompanyInvoice({ ...open, invoice: open.invoice, language, texts })
          }
          onCalculate={() => void invoices.loadCompanyInvoice()}
        />
      )}
    </MasterSectionCard>
  );
}
