import type { MasterUser } from '../../foundation/records/master';

type Membership = Pick<MasterUser, 'company_id' | 'is_company_manager'>;

/**
 * What to save when an account's company or its manager's tick was changed in a list that may be
 * older than `now`, the account as it is. Nothing when the tick was meant for another company.
 */
export function companyChange(
  shown: Membership,
  now: Membership,
  chosen: Membership,
): Membership | null {
  const { company_id } = chosen;
  if (company_id !== shown.company_id)
    return { company_id, is_company_manager: company_id !== null && now.is_company_manager };
  return company_id === now.company_id ? chosen : null;
}
