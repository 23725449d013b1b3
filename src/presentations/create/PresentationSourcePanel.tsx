/*
 * Draws three lists to make a deck from: documents, meetings and summaries. Each section gets its
 * part of the one `sources` object, cut down to id, name and note, and hands back the ids that
 * shall be ticked in it. The panel keeps no state. A change is laid over a copy of `sources` and
 * given to `onSources`, and the ticks move once the parent passes that new object back in.
 */
import { memo } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { CalendarDays, FileText, ScrollText } from '../../foundation/widgets/icons';
import { SourcePanel } from '../../foundation/sources/SourcePicker';
import { sourceMeetingLabel, sourceStatusLabel } from '../../foundation/sources/sourceStatusLabel';
import { createPresentationTexts } from './CreatePresentationDialog.texts';
import type { PresentationSources } from './presentationRequests';
import { PresentationSourceSection } from './PresentationSourceSection';

type PresentationSourcePanelProps = {
  language: UiLanguage;
  /**
   * Compared by identity, as `memo` does with each prop: a change has to come as a new object, or
   * the panel isn't drawn again.
   */
  sources: PresentationSources;
  /**
   * Gets the whole object with one list of ids replaced. The function has to stay the same one
   * between the parent's renders, or `memo` saves nothing.
   */
  onSources: (sources: PresentationSources) => void;
  busy: boolean;
};

/** What to make a deck from. There may be hundreds: typing beside them draws none of them again. */
export const PresentationSourcePanel = memo(function PresentationSourcePanel({
  language,
  sources,
  onSources,
  busy,
}: PresentationSourcePanelProps) {
  const texts = createPresentationTexts[language];
  // A document's note is the first of three that isn't empty: ext 'pdf' gives 'pdf', an empty ext
  // gives the status label, and without that it is 'document'. It takes `||` here, since `??`
  // would let an empty string through.
  return (
    <SourcePanel title={texts.sourceTitle} subtitle={texts.sourceSubtitle}>
      <PresentationSourceSection
        icon={FileText}
        title={texts.documents}
        empty={texts.emptyDocuments}
        sources={sources.sourceDocuments.map(({ id, name, ext, ingestion_status: status }) => ({
          id,
          name,
          note: ext || sourceStatusLabel(status, language) || 'document',
        }))}
        selectedIds={sources.selectedDocumentIds}
        onChange={(ids) => onSources({ ...sources, selectedDocumentIds: ids })}
        texts={texts}
        busy={busy}
      />
      <PresentationSourceSection
        icon={CalendarDays}
        title={texts.meetings}
        empty={texts.emptyMeetings}
        sources={sources.sourceRecordings.map((meeting) => ({
          id: meeting.id,
          name: meeting.name,
          note: sourceMeetingLabel(meeting, language),
        }))}
        selectedIds={sources.selectedRecordingIds}
        onChange={(ids) => onSources({ ...sources, selectedRecordingIds: ids })}
        texts={texts}
        busy={busy}
      />
      <PresentationSourceSection
        icon={ScrollText}
        title={texts.summaries}
        empty={texts.emptySummaries}
        sources={sources.sourceSummaries.map(({ id, title, status }) => ({
          id,
          name: title,
          note: sourceStatusLabel(status, language),
        }))}
        selectedIds={sources.selectedSummaryIds}
        onChange={(ids) => onSources({ ...sources, selectedSummaryIds: ids })}
        texts={texts}
        busy={busy}
      />
    </SourcePanel>
  );
});
