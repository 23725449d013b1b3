/*
 * Shows how much material stands behind a digest, or behind the project when there is no digest.
 * Both panels take their document and meeting counts from useSourceCounts, which prefers the
 * digest's own numbers and asks for the project's lists only where those are missing. Each panel
 * adds figures of its own and hands label and value pairs to Figures, which formats them and marks
 * the unknown.
 */
import { useEffect } from 'react';
import { formatHourMinute } from '../../foundation/format/dates';
import { uiLocale } from '../../foundation/ui_language/uiLanguage';
import { useServerList } from '../../foundation/lists/useServerList';
import type { Contribution } from '../../foundation/records/contribution';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { hasProjectMeetings, useProjectMeetings } from '../../foundation/stores/projectMeetings';
import { Panel } from '../../foundation/widgets/Panel';
import { loadProjectMeetings } from '../../meeting_capture/projectMeetingsList';
import { contributionsPath } from '../contributions/contributionRequests';
import { documentsPath } from '../documents/documentsList';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';

/** What a digest drew on; where it doesn't say, what the project holds, as far as that is known. */
function useSourceCounts(summary: ProjectSummary | undefined) {
  const { project } = useWorkspace();
  // The loose comparison takes null and undefined alike, so the list is also wanted when there is
  // no digest. A count of 0 is an answer and asks for nothing.
  const documents = useServerList<ProjectDocument>(documentsPath(project.id), {
    enabled: summary?.document_count == null,
  });
  const meetings = useProjectMeetings(project.id);
  // Turns false once the store has the project's meetings, so the effect doesn't ask again for
  // what is already held.
  const isMissing = summary?.meeting_count == null && !hasProjectMeetings(project.id);
  useEffect(() => {
    // Without an answer a dash says so.
    if (isMissing) loadProjectMeetings(project.id).catch(() => undefined);
  }, [isMissing, project.id]);
  // A stored 0 wins over the project's lists: with five documents in the project, a digest that
  // says 0 shows 0, and one that says null shows 5. Meetings that were never loaded give undefined
  // and not the length of an empty list, which would pass for a true zero.
  return {
    documents: summary?.document_count ?? documents.items?.length,
    meetings:
      summary?.meeting_count ?? (hasProjectMeetings(project.id) ? meetings.length : undefined),
  };
}

/** What there is to sum up. */
export function ProjectFigures({ summary }: { summary: ProjectSummary | undefined }) {
  const { project, language } = useWorkspace();
  const texts = summariesCopy(language);
  const { documents, meetings } = useSourceCounts(summary);
  // Only approved contributions are counted. Until the list is there the whole chain gives
  // undefined, and so a dash.
  const { items: contributions } = useServerList<Contribution>(contributionsPath(project.id));
  return (
    <Figures
      figures={[
        [texts.documents, documents],
        [texts.meetings, meetings],
        [texts.contributions, contributions?.filter(({ status }) => status === 'approved').length],
      ]}
    />
  );
}

type SummarySourcesPanelProps = { summary: ProjectSummary; isPhone: boolean };

/** What the digest on display was made from. */
export function SummarySourcesPanel({ summary, isPhone }: SummarySourcesPanelProps) {
  const { language } = useWorkspace();
  const texts = summariesCopy(language);
  const { documents, meetings } = useSourceCounts(summary);
  // The order matters: a phone shows the first three, so the last one falls away there. Unlike the
  // two counts above them, missing transcripts and chunks are shown as 0 and not as a dash.
  const figures: FiguresProps['figures'] = [
    [texts.documents, documents],
    [texts.meetings, meetings],
    [texts.transcripts, summary.transcript_count ?? 0],
    [texts.chunks, summary.chunk_count ?? 0],
  ];
  return (
    <Panel
      className="SummarySourcesPanel"
      title={texts.sources}
      action={
        isPhone && (
          <span className="SummarySourcesPanel-updated">
            {texts.updatedShort(formatHourMinute(summary.created_at))}
          </span>
        )
      }
    >
      <Figures figures={isPhone ? figures.slice(0, 3) : figures} />
    </Panel>
  );
}

type FiguresProps = {
  /** A number that isn't known is shown as a dash. */
  figures: readonly (readonly [label: string, value: number | undefined])[];
};

/**
 * The label serves as the key, so no two figures in one list may share it. A value of 0 is printed
 * as a number, since only undefined falls through to the dash; 1234 gets the separators of the
 * user's language, as in 1,234 for English.
 */
function Figures({ figures }: FiguresProps) {
  const locale = uiLocale(useWorkspace().language);
  return (
    <dl className="Figures">
      {figures.map(([label, value]) => (
        <div key={label} className="Figures-item">
          <dt className="Figures-label">{label}</dt>
          <dd className="Figures-value">{value?.toLocaleString(locale) ?? '–'}</dd>
        </div>
      ))}
    </dl>
  );
}
