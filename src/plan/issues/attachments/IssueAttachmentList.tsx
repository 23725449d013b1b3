import { useState } from 'react';
import type { IssueAttachment } from '../../../foundation/records/issue';
import { Notice } from '../../../foundation/widgets/Notice';
import { ConfirmDialog } from '../../../foundation/widgets/dialogs/ConfirmDialog';
import { usePlan } from '../../state/PlanContext';
import { issueText } from '../texts/issueText';
import { AttachFile } from './AttachFile';
import { AttachmentCard } from './AttachmentCard';
import type { Attachments } from './useAttachments';

type IssueAttachmentListProps = {
  files: readonly IssueAttachment[];
  attachments: Attachments;
  /** Shows the way to add one, too. */
  allowUpload?: boolean;
};

/** The files of an issue or of one comment. */
export function IssueAttachmentList({
  files,
  attachments,
  allowUpload = false,
}: IssueAttachmentListProps) {
  const { language } = usePlan();
  const texts = issueText(language);
  const [doomed, setDoomed] = useState<IssueAttachment | null>(null);
  const { busy, error, percent } = attachments;
  if (files.length === 0 && !allowUpload && !error && percent === null) return null;

  async function remove(file: IssueAttachment) {
    if (await attachments.remove(file)) setDoomed(null);
  }

  return (
    <div className="AttachmentList">
      {files.map((file) => (
        <AttachmentCard
          key={file.id}
          file={file}
          attachments={attachments}
          onDelete={() => setDoomed(file)}
        />
      ))}
      {allowUpload && (
        <>
          <AttachFile attachments={attachments} />
          <span className="AttachmentList-hint">{texts.fileHint}</span>
        </>
      )}
      {percent !== null && (
        <output className="AttachmentList-progress">{`${texts.saving} ${percent}%`}</output>
      )}
      {error && !doomed && <Notice tone="error">{error}</Notice>}
      {doomed && (
        <ConfirmDialog
          title={texts.deleteFile}
          action={texts.delete}
          busy={busy}
          onCancel={() => setDoomed(null)}
          onConfirm={() => void remove(doomed)}
        >
          {doomed.filename}
          {error && <Notice tone="error">{error}</Notice>}
        </ConfirmDialog>
      )}
    </div>
  );
}
