import type { ReactNode } from 'react';
import { formatShortDateTime } from '../../foundation/format/dates';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Minimize2, X } from '../../foundation/widgets/icons';
import { Overlay } from '../../foundation/widgets/dialogs/Overlay';
import { workspaceTexts } from '../../foundation/projects/workspace.texts';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';
import { CopySummaryButton, DownloadSummaryButton } from './SummaryActions';

type SummaryReaderProps = {
  summary: ProjectSummary;
  version: number;
  errorLine: ReactNode;
  /** An empty text takes the last one back. */
  onError: (text: string) => void;
  onClose: () => void;
};

/** One digest and nothing else on the whole screen. */
export function SummaryReader({
  summary,
  version,
  errorLine,
  onError,
  onClose,
}: SummaryReaderProps) {
  const { language } = useWorkspace();
  const texts = summariesCopy(language);
  return (
    // It has the focus and scrolls itself, so that the arrow keys work at once.
    <Overlay
      className="SummaryReader"
      shape="screen"
      onClose={onClose}
      aria-label={texts.contentLabel}
    >
      <div className="SummaryReader-bar">
        <p className="SummaryReader-label">{texts.contentLabel}</p>
        <CopySummaryButton summary={summary} />
        <DownloadSummaryButton summary={summary} onError={onError} />
        <IconButton icon={Minimize2} label={texts.collapseContent} onClick={onClose} />
        <IconButton icon={X} label={workspaceTexts[language].close} onClick={onClose} />
        {errorLine}
      </div>
      <article className="SummaryReader-page">
        <h2 className="SummaryReader-title">{summary.title}</h2>
        <p className="SummaryReader-facts">
          {texts.version(version)} ·{' '}
          {texts.generated(formatShortDateTime(summary.created_at, language))}
        </p>
        <MarkdownContent content={summary.summary ?? ''} />
      </article>
    </Overlay>
  );
}
