import type { CompanyInvoice } from '../../foundation/records/master';
import { DataTable } from '../../foundation/widgets/lists/DataTable';
import {
  formatDurationClock,
  formatUsageHours,
  formatUsd,
  hourPriceUsd,
  invoiceAmountUsd,
} from '../format/masterFormats';
import { useMasterTexts } from '../texts/useMasterTexts';

const writeDate = (date: string) => date.split('-').reverse().join('/');

export function InvoiceFigures({ invoice }: { invoice: CompanyInvoice }) {
  const { language, texts } = useMasterTexts();
  const own = texts.invoice;
  const { total_seconds: seconds, daily_usage: days } = invoice;
  const tiles = [
    [own.meetings, invoice.meeting_count],
    [own.projects, invoice.project_count],
    [own.duration, formatDurationClock(seconds)],
    [own.amount, formatUsd(invoiceAmountUsd(seconds))],
  ] as const;
  return (
    <>
      <section className="InvoiceFigures">
        <p className="InvoiceFigures-label">{own.totalMeetingHours}</p>
        <p className="InvoiceFigures-hours">{formatUsageHours(seconds, language, own.hour)}</p>
        <dl className="InvoiceFigures-tiles">
          {tiles.map(([label, value]) => (
            <div key={label}>
              <dt>{label}</dt>
              <dd>{value}</dd>
            </div>
          ))}
        </dl>
        <p className="InvoiceFigures-label">
          {own.unitPrice}: {formatUsd(hourPriceUsd)} / {own.hour}
        </p>
      </section>
      <section className="InvoiceDays">
        <h3 className="InvoiceDays-title">{own.dailyStatistics}</h3>
        {days?.length ? (
          <DataTable
            label={own.dailyStatistics}
            restWidth="11.5rem"
            columns={[
              { label: own.date, width: '6.5rem' },
              { label: own.meetings, end: true },
              { label: own.duration, end: true },
              { label: own.amount, end: true },
            ]}
          >
            {days.map((day) => (
              <tr key={day.date}>
                <td>{writeDate(day.date)}</td>
                <td data-end>{day.meeting_count}</td>
                <td data-end>{formatDurationClock(day.total_seconds)}</td>
                <td data-end>{formatUsd(invoiceAmountUsd(day.total_seconds))}</td>
              </tr>
            ))}
          </DataTable>
        ) : (
          <p className="InvoiceDays-none">{own.noMeetings}</p>
        )}
      </section>
    </>
  );
}
