import type { Company, CompanyInvoice } from '../../foundation/records/master';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/dialogs/DialogCard';
import { Check, Printer } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { TextField } from '../../foundation/widgets/fields/TextField';
import { useMasterTexts } from '../texts/useMasterTexts';
import { InvoiceFigures } from './InvoiceFigures';
import { isMonthKey } from './useCompanyInvoice';

type CompanyInvoiceDialogProps = {
  company: Company;
  month: string;
  isLoading: boolean;
  /** As it is shown. */
  error: string;
  invoice: CompanyInvoice | null;
  onMonthChange: (month: string) => void;
  onClose: () => void;
  onPrint: () => void;
  onCalculate: () => void;
};

/** What a company used in a month, and what that costs. */
export function CompanyInvoiceDialog({
  company,
  month,
  isLoading,
  error,
  invoice,
  onMonthChange,
  onClose,
  onPrint,
  onCalculate,
}: CompanyInvoiceDialogProps) {
  const { invoice: own, common } = useMasterTexts().texts;
  return (
    <DialogCard
      className="CompanyInvoiceDialog"
      title={own.title}
      subtitle={company.name}
      closeLabel={common.close}
      full="640"
      busy={isLoading}
      onClose={onClose}
      onSubmit={onCalculate}
      footer={
        <>
          {invoice && (
            <Button icon={Printer} disabled={isLoading} onClick={onPrint}>
              {own.print}
            </Button>
          )}
          <Button disabled={isLoading} onClick={onClose}>
            {common.close}
          </Button>
          <Button
            type="submit"
            variant="primary"
            icon={Check}
            busy={isLoading}
            disabled={!isMonthKey(month)}
          >
            OK
          </Button>
        </>
      }
    >
      <TextField
        label={own.month}
        type="month"
        // Seen where the browser has no month picker.
        placeholder="2026-03"
        value={month}
        disabled={isLoading}
        onChange={({ target }) => onMonthChange(target.value)}
      />
      {error && <Notice tone="error">{error}</Notice>}
      {invoice && <InvoiceFigures invoice={invoice} />}
    </DialogCard>
  );
}
