/*
 * Holds the state of one invoice dialog: opening it picks the current month, and a separate call
 * fetches that month's invoice. Opening or changing the month drops any figures and error loaded
 * before.
 */
import { useState } from 'react';
import { apiClient } from '../../foundation/api/apiClient';
import { detailText } from '../../foundation/api/failures';
import { slowLimits } from '../../foundation/api/timeLimits';
import type { Company, CompanyInvoice } from '../../foundation/records/master';
import { currentMonthKey } from '../format/masterFormats';
import { masterPath } from '../lists/useMasterList';
import { masterErrorKeys } from '../texts/masterErrors';

type OpenInvoice = {
  company: Company;
  /** As "2025-03"; where there is no month picker, whatever was typed. */
  month: string;
  isLoading: boolean;
  error: string;
  invoice: CompanyInvoice | null;
};

const nothingLoaded = { isLoading: false, error: '', invoice: null };

export const isMonthKey = (text: string): boolean => /^\d{4}-(0[1-9]|1[0-2])$/.test(text);

/** The invoice whose dialog is open. Its figures always belong to the month that the dialog shows. */
export function useCompanyInvoice() {
  const [open, setOpen] = useState<OpenInvoice | null>(null);

  async function loadCompanyInvoice() {
    // An unfinished month such as 2025-1 is not sent, and a second call while loading does
    // nothing.
    if (!open || open.isLoading || !isMonthKey(open.month)) return;
    const { company, month } = open;
    const asked = { company, month, ...nothingLoaded };
    setOpen({ ...asked, isLoading: true });
    try {
      const { data } = await apiClient.get<CompanyInvoice>(
        `${masterPath}/companies/${encodeURIComponent(company.id)}/invoice`,
        { ...slowLimits, params: { month } },
      );
      // Puts back the company and month that were asked for, not just the figures, so that an
      // answer cannot land beside another month.
      setOpen({ ...asked, invoice: data });
    } catch (failure) {
      setOpen({ ...asked, error: detailText(failure, masterErrorKeys.companiesInvoice) });
    }
  }

  return {
    open,
    openCompanyInvoice: (company: Company) =>
      setOpen({ company, month: currentMonthKey(), ...nothingLoaded }),
    changeMonth: (month: string) => open && setOpen({ ...open, month, ...nothingLoaded }),
    // Stays open while loading, as the answer would set the state again and reopen the dialog.
    close: () => !open?.isLoading && setOpen(null),
    loadCompanyInvoice,
  };
}
