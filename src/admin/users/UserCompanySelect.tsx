/*
 * Lets an account be put into a company, taken out of it or made its manager. Both fields show the
 * stored account, not a local draft, so a choice takes hold only when the parent passes a changed
 * account. Each change reports company and manager flag together.
 */
import type { Company, MasterUser } from '../../foundation/records/master';
import { Checkbox } from '../../foundation/widgets/fields/Checkbox';
import { Select } from '../../foundation/widgets/fields/Select';
import { useMasterTexts } from '../texts/useMasterTexts';

/**
 * A null company means none, and the flag is then false. Moving to another company passes the
 * present flag along; ticking the box passes the present company.
 */
export type CompanyChange = (
  user: MasterUser,
  companyId: string | null,
  isCompanyManager: boolean,
) => void;

type UserCompanySelectProps = {
  target: MasterUser;
  companies: readonly Pick<Company, 'id' | 'name'>[];
  busy: boolean;
  onChange: CompanyChange;
};

export function UserCompanySelect({ target, companies, busy, onChange }: UserCompanySelectProps) {
  const { account: texts, users } = useMasterTexts().texts;
  const { company_id: companyId, is_company_manager: isManager } = target;
  // Also false for an account without a company, which is why the extra option asks for an id as
  // well.
  const isOffered = companies.some(({ id }) => id === companyId);
  return (
    <div className="AccountRow-company">
      <Select
        aria-label={users.company}
        aria-description={target.email}
        value={companyId ?? ''}
        disabled={busy}
        onChange={({ target: { value } }) =>
          onChange(target, value || null, value !== '' && isManager)
        }
      >
        <option value="">{texts.noCompany}</option>
        {/* Only so many companies are offered; without its own the account would seem to have none. */}
        {companyId && !isOffered && <option value={companyId}>{companyId}</option>}
        {companies.map(({ id, name }) => (
          <option key={id} value={id}>
            {name}
          </option>
        ))}
      </Select>
      <Checkbox
        label={texts.companyManager}
        aria-description={target.email}
        checked={isManager}
        disabled={busy || !companyId}
        onChange={(checked) => onChange(target, companyId, checked)}
      />
    </div>
  );
}
