/*
 * Displays one digest: a header with caption, title and facts, a bar of actions, and the text as
 * markdown in a region of its own. It holds no state about which digest is shown. The parent
 * passes the digest with its version and gets back the wish to expand it, and any error of the
 * title or the download.
 */
import { useId } from 'react';
import { formatShortDateTime } from '../../foundation/format/dates';
import { MarkdownContent } from '../../foundation/markdown/MarkdownContent';
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Maximize2 } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { summaryAuthorName } from '../members/people';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';
import { CopySummaryButton, DownloadSummaryButton } from './SummaryActions';
import { SummaryTitle } from './SummaryTitle';

type SummaryDigestProps = {
  summary: ProjectSummary;
  /** The oldest digest is number 1. */
  version: number;
  /**
   * Only chooses the caption: the latest digest is announced as such, an older one as selected.
   */
  isLatest: boolean;
  isPhone: boolean;
  /** An empty text takes the last one back. */
  onError: (text: string) => void;
  onExpand: () => void;
};

/** The digest on display. */
export function SummaryDigest({
  summary,
  version,
  isLatest,
  isPhone,
  onError,
  onExpand,
}: SummaryDigestProps) {
  const { language } = useWorkspace();
  const texts = summariesCopy(language);
  // Joins the text region to its heading. A section that can take the focus needs a name, or a
  // screen reader would land on it without saying what it is.
  const contentLabelId = useId();
  // Empty entries are dropped before joining, so a digest without an author's name shows its
  // version and time with one dot between them and none at the end.
  const facts = [
    texts.version(version),
    texts.generated(formatShortDateTime(summary.created_at, language)),
    summaryAuthorName(summary),
  ];
  return (
    <Panel className="SummaryDigest">
      <header className="SummaryDigest-header">
        <p className="SummaryDigest-caption">{isLatest ? texts.latest : texts.selected}</p>
        <SummaryTitle summary={summary} onError={onError} />
        <p className="SummaryDigest-facts">{facts.filter(Boolean).join(' · ')}</p>
      </header>
      <div className="SummaryDigest-bar">
        <h3 className="SummaryDigest-label" id={contentLabelId}>
          {texts.contentLabel}
        </h3>
        <CopySummaryButton summary={summary} />
        <IconButton icon={Maximize2} label={texts.expandContent} onClick={onExpand} />
        {!isPhone && <DownloadSummaryButton summary={summary} onError={onError} />}
      </div>
      {/* Another digest is read from its beginning, and the keyboard can scroll it. */}
      <section
        key={summary.id}
        className="SummaryDigest-text"
        aria-labelledby={contentLabelId}
        // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex
        tabIndex={0}
      >
        <MarkdownContent content={summary.summary ?? ''} />
      </section>
    </Panel>
  );
}
