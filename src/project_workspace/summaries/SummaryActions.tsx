/*
 * Two icon buttons for the text of a digest: one copies it, the other saves it as a file. Both
 * treat a missing text as an empty one. The copy button tells its success by its own icon and
 * label, while the download button reports a failure to its parent through onError.
 */
import type { ProjectSummary } from '../../foundation/records/projectSummary';
import { saveBlob } from '../../foundation/phone/saveBlob';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, Copy, Download } from '../../foundation/widgets/icons';
import { useCopied } from '../../foundation/widgets/useCopied';
import { sanitizeFileName } from '../../foundation/sources/documentFiles';
import { useWorkspace } from '../page/workspaceContext';
import { summariesCopy } from './summaries.texts';

export function CopySummaryButton({ summary }: { summary: ProjectSummary }) {
  const texts = summariesCopy(useWorkspace().language);
  const { copiedId, copy } = useCopied();
  // Compared by id, so the tick doesn't carry over when the button is given another digest.
  const isCopied = copiedId === summary.id;
  return (
    <IconButton
      icon={isCopied ? Check : Copy}
      label={isCopied ? texts.copied : texts.copy}
      onClick={() => void copy(summary.summary ?? '', summary.id)}
    />
  );
}

type DownloadSummaryButtonProps = {
  summary: ProjectSummary;
  /** An empty text takes the last one back. */
  onError: (text: string) => void;
};

/** Saves the digest as a markdown file. */
export function DownloadSummaryButton({ summary, onError }: DownloadSummaryButtonProps) {
  const texts = summariesCopy(useWorkspace().language);

  function downloadSummary() {
    const type = 'text/markdown;charset=utf-8';
    const name = sanitizeFileName(summary.title, 'project-summary');
    // Cleared before the attempt, so that an old failure doesn't stand beside a download that
    // works. Saving is asynchronous, hence the catch on its promise.
    onError('');
    saveBlob(new Blob([summary.summary ?? ''], { type }), `${name}.md`).catch(() =>
      onError(texts.downloadFailed),
    );
  }

  return <IconButton icon={Download} label={texts.download} onClick={downloadSummary} />;
}
