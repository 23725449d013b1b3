import { invoiceProviderDetails } from '../../foundation/config';
import { type InvoiceFacts, invoiceDocument } from './invoiceDocument';

/** Fonts and layout of the new page need a moment before it can be printed. */
const layoutMs = 250;

/** Prints the invoice from a window of its own, or this page where the browser allows no window. */
export function printCompanyInvoice(facts: InvoiceFacts): void {
  const page = window.open('', '_blank', 'width=920,height=720');
  if (!page) {
    window.print();
    return;
  }
  page.document.open();
  page.document.write(invoiceDocument(facts, invoiceProviderDetails));
  page.document.close();
  page.focus();
  setTimeout(() => page.print(), layoutMs);
}
