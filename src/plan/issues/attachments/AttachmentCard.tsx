import { useState } from 'react';
import { apiClient } from '../../../foundation/api/apiClient';
import { writingLimits } from '../../../foundation/api/timeLimits';
import { saveBlob } from '../../../foundation/phone/saveBlob';
import type { IssueAttachment } from '../../../foundation/records/issue';
import { IconButton } from '../../../foundation/widgets/IconButton';
import { Download, FileText, Trash2 } from '../../../foundation/widgets/icons';
import { usePlan } from '../../state/PlanContext';
import { issueErrorMessage } from '../texts/issueErrorMessage';
import { issueText } from '../texts/issueText';
import { AttachmentImagePreview } from './AttachmentImagePreview';
import type { Attachments } from './useAttachments';

/** Of other pictures the browser might run what is written in them. */
const shownTypes = new Set(['image/png', 'image/jpeg', 'image/gif', 'image/webp']);

type AttachmentCardProps = {
  file: IssueAttachment;
  attachments: Attachments;
  onDelete: () => void;
};

export function AttachmentCard({ file, attachments, onDelete }: AttachmentCardProps) {
  const { userId, admin, language, locale } = usePlan();
  const texts = issueText(language);
  const [isDownloading, setDownloading] = useState(false);
  const { path, busy, setError } = attachments;
  const size = Math.ceil(file.size / 1024).toLocaleString(locale);

  async function downloadIssueAttachment() {
    setError('');
    setDownloading(true);
    try {
      const address = `${path}/${encodeURIComponent(file.id)}/download`;
      const { data } = await apiClient.get<Blob>(address, {
        ...writingLimits,
        responseType: 'blob',
      });
      await saveBlob(data, file.filename);
    } catch (failure) {
      setError(issueErrorMessage(failure, language));
    }
    setDownloading(false);
  }

  return (
    <div className="AttachmentCard">
      {shownTypes.has(file.content_type) && <AttachmentImagePreview path={path} file={file} />}
      <div className="AttachmentCard-line">
        <FileText size={16} aria-hidden />
        <span className="AttachmentCard-name">{file.filename}</span>
        <small>{`(${size} KB)`}</small>
        <span className="AttachmentCard-actions">
          <IconButton
            size="small"
            icon={Download}
            label={`${texts.download}: ${file.filename}`}
            title={texts.download}
            busy={isDownloading}
            onClick={() => void downloadIssueAttachment()}
          />
          {(admin || file.created_by === userId) && (
            <IconButton
              size="small"
              icon={Trash2}
              label={`${texts.delete}: ${file.filename}`}
              title={texts.delete}
              disabled={busy}
              onClick={onDelete}
            />
          )}
        </span>
      </div>
    </div>
  );
}
