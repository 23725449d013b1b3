import './meetingCards.css';
import { memo } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingDocument } from '../../foundation/records/meeting';
import { IconButton } from '../../foundation/widgets/IconButton';
import { FileText, Trash2 } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';

type MeetingDocumentRowProps = {
  document: MeetingDocument;
  language: UiLanguage;
  canDelete: boolean;
  isDeleting: boolean;
  onDelete: (id: string) => void;
};

export const MeetingDocumentRow = memo(function MeetingDocumentRow({
  document: { id, name, source_type: source, ai_summarized: isSummarized },
  language,
  canDelete,
  isDeleting,
  onDelete,
}: MeetingDocumentRowProps) {
  const texts = meetingScreenTexts[language];
  const facts = [
    source === 'project_document' && texts.projectDocument,
    isSummarized && texts.summarizedDocument,
  ].filter(Boolean);
  return (
    <li className="MeetingDocumentRow">
      <FileText size={18} aria-hidden />
      <span className="MeetingDocumentRow-lines">
        <span className="Truncate" title={name}>
          {name}
        </span>
        {facts.length > 0 && <span className="MeetingDocumentRow-facts">{facts.join(' · ')}</span>}
      </span>
      {canDelete && (
        <IconButton
          size="small"
          icon={Trash2}
          label={texts.deleteDocument}
          busy={isDeleting}
          onClick={() => onDelete(id)}
        />
      )}
    </li>
  );
});
