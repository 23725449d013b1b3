/*
 * Builds a company's invoice for one month as a complete HTML page in a string, which
 * printCompanyInvoice writes into a new window. The figures are first turned into display text
 * from the invoice's seconds and month, then set into one large template. The html tag escapes
 * each value on the way in and lets only Markup through unchanged, so fragments can be nested.
 * Markup and html stand below invoiceDocument, which works because they are first used when it is
 * called, after the module has loaded.
 */
import { formatDateTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Company, CompanyInvoice } from '../../foundation/records/master';
import {
  escapeHtml,
  formatDurationClock,
  formatMonthLabel,
  formatUsageHours,
  formatUsd,
  hourPriceUsd,
  invoiceAmountUsd,
  monthParts,
} from '../format/masterFormats';
import type { MasterTexts } from '../texts/masterTexts';

export type InvoiceFacts = {
  invoice: CompanyInvoice;
  company: Pick<Company, 'name'>;
  /**
   * Sets the number and date formats and the page's lang attribute, while texts supplies the
   * words. Nothing here compares the two, so the caller has to pass a matching pair.
   */
  language: UiLanguage;
  texts: MasterTexts;
};

type InvoiceProvider = Record<
  'legalName' | 'internationalName' | 'taxCode' | 'address' | 'phone' | 'email' | 'website',
  string
>;

/**
 * Enters the page unescaped, so it has to stay a constant without invoice or provider data.
 * Escaping would not do: a style element does not decode entities, so a quote or a child selector
 * added here would break its rule.
 */
const styles = `
@page { size: A4; margin: 18mm; }
* { box-sizing: border-box; }
body { margin: 0; font: 13px/1.5 Arial, Helvetica, sans-serif; color: #111827; }
h1, h2, h3, p { margin: 0; }
h1 { font-size: 18px; text-transform: uppercase; }
h2 { font-size: 22px; text-transform: uppercase; letter-spacing: 0.04em; }
h3 { margin-bottom: 6px; font-size: 13px; text-transform: uppercase; }
.top { display: flex; justify-content: space-between; gap: 24px; padding-bottom: 14px; border-bottom: 2px solid #111827; }
.brand { max-width: 66%; }
.meta { min-width: 190px; text-align: right; }
.title { margin: 26px 0 22px; text-align: center; }
.grid { display: grid; grid-template-columns: 1fr 1fr; gap: 16px; margin-bottom: 22px; }
.box { padding: 12px 14px; border: 1px solid #d1d5db; }
table { width: 100%; border-collapse: collapse; }
th, td { padding: 10px; border: 1px solid #d1d5db; text-align: left; vertical-align: top; }
th { background: #f3f4f6; font-size: 12px; text-transform: uppercase; }
th:first-child { width: 48px; }
.num { text-align: right; }
.summary { display: flex; justify-content: flex-end; margin-top: 18px; }
.summary table { width: 360px; }
.summary td:first-child { font-weight: 700; }
.summary td:last-child { font-weight: 800; text-align: right; }
/* Breaks before a label rather than after it. */
.fact { display: inline-block; }
.note { margin-top: 22px; }
.signatures { display: grid; grid-template-columns: 1fr 1fr; gap: 80px; margin-top: 38px; text-align: center; break-inside: avoid; }
.signature-title { font-weight: 700; }
.signature-space { height: 72px; }
@media print { button { display: none; } }
`;

/** The invoice as a whole page of its own, ready to be printed. Every value in it is escaped. */
export function invoiceDocument(
  { invoice, company, language, texts }: InvoiceFacts,
  provider: InvoiceProvider,
  now = new Date(),
): string {
  const own = texts.invoice;
  // The name on the invoice wins; an empty one gives way to the company's, since || also passes
  // over an empty string.
  const customer = invoice.company_name || company.name;
  const seconds = invoice.total_seconds;
  const { month, year } = monthParts(invoice.month);
  const period = formatMonthLabel(invoice.month, own.monthLabel);
  // Hours follow the reader's language, amounts keep the US format: 5,400 seconds read 1,50 giờ in
  // Vietnamese, next to $0.75.
  const hours = formatUsageHours(seconds, language, own.hour);
  const duration = formatDurationClock(seconds);
  // Worked out from the seconds, not from the rounded hours, and rounded once at the end. 5,000
  // seconds show as 1.39 hours and cost $0.69, because 0.6944 is rounded and not 0.695.
  const amount = formatUsd(invoiceAmountUsd(seconds));
  const unitPrice = `${formatUsd(hourPriceUsd)} / ${own.hour}`;

  // Returns Markup rather than a string, so the page below takes its tags as they are. Label and
  // value have been escaped here already; a second pass would print tags and entities as visible
  // text.
  const labelled = (label: string, value: string) =>
    html`<span class="fact"><strong>${label}:</strong> ${value}</span>`;
  const summaryRow = (label: string, value: string) =>
    html`<tr>
      <td>${label}</td>
      <td>${value}</td>
    </tr>`;
  const signature = (title: string) =>
    html`<div>
      <div class="signature-title">${title}</div>
      <div>${own.signatureHint}</div>
      <div class="signature-space"></div>
    </div>`;

  // The tag returns Markup, and .text at the very end hands out the plain string that
  // document.write needs. The style sheet is the one value wrapped by hand; a string put in
  // directly comes out as text. The table has a single row, hence the fixed number 1.
  return html`<!doctype html>
    <html lang="${language}">
      <head>
        <meta charset="UTF-8" />
        <title>${own.documentTitle(customer, invoice.month)}</title>
        <style>${new Markup(styles)}</style>
      </head>
      <body>
        <main class="invoice">
          <section class="top">
            <div class="brand">
              <h1>${provider.legalName}</h1>
              <div>${labelled(own.internationalName, provider.internationalName)}</div>
              <div>${labelled(own.taxCode, provider.taxCode)}</div>
              <div>${labelled(own.address, provider.address)}</div>
              <div>
                ${labelled(own.phone, provider.phone)} · ${labelled('Email', provider.email)} ·
                ${labelled('Website', provider.website)}
              </div>
            </div>
            <div class="meta">
              <strong>${own.printDate}</strong><br />${formatDateTime(now.toISOString(), language)}
            </div>
          </section>
          <section class="title">
            <h2>${own.serviceInvoice}</h2>
            <div>${own.velmioService} · ${period}</div>
          </section>
          <section class="grid">
            <div class="box">
              <h3>${own.provider}</h3>
              <strong>${provider.legalName}</strong>
              <div>${own.taxCode}: ${provider.taxCode}</div>
            </div>
            <div class="box">
              <h3>${own.customer}</h3>
              <strong>${customer}</strong>
              <div>${own.billingPeriod}: ${period}</div>
            </div>
          </section>
          <table>
            <thead>
              <tr>
                <th>${own.number}</th>
                <th>${own.content}</th>
                <th class="num">${own.meetings}</th>
                <th class="num">${own.duration}</th>
                <th class="num">${own.totalHours}</th>
                <th class="num">${own.amount}</th>
              </tr>
            </thead>
            <tbody>
              <tr>
                <td>1</td>
                <td>${own.usageDescription(month, year)}</td>
                <td class="num">${invoice.meeting_count}</td>
                <td class="num">${duration}</td>
                <td class="num">${hours}</td>
                <td class="num">${amount}</td>
              </tr>
            </tbody>
          </table>
          <section class="summary">
            <table>
              <tbody>
                ${summaryRow(own.totalUsageHours, hours)} ${summaryRow(own.totalDuration, duration)}
                ${summaryRow(own.unitPrice, unitPrice)} ${summaryRow(own.amount, amount)}
              </tbody>
            </table>
          </section>
          <p class="note">${own.note}</p>
          <section class="signatures">
            ${signature(own.customerRepresentative)}${signature(own.dravikRepresentative)}
          </section>
        </main>
      </body>
    </html>`.text;
}

/** Text that is markup already. */
class Markup {
  /**
   * The html tag knows markup by instanceof, not by shape: an object literal with a text field
   * would pass the type check, but be printed as [object Object].
   */
  readonly text: string;
  /**
   * Checks and escapes nothing. Call it directly only with constant text; text with values in it
   * goes through html.
   */
  constructor(text: string) {
    this.text = text;
  }
}

/** Markup in which every value but other markup is plain text, whatever it holds. */
const html = (pieces: TemplateStringsArray, ...values: (string | number | Markup)[]): Markup =>
  new Markup(
    String.raw(
      { raw: pieces },
      ...values.map((value) => (value instanceof Markup ? value.text : escapeHtml(value))),
    ),
  );
