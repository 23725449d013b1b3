import './meetingCards.css';
import { memo } from 'react';
import { formatElapsed } from '../../foundation/format/formatElapsed';
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingNote } from '../../foundation/records/meeting';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ClipboardCheck, Pencil, Trash2 } from '../../foundation/widgets/icons';
import { noteEditorLabels } from '../../meeting_capture/setup/meetingContext';

const en = { edit: 'Edit note', delete: 'Delete note' };

const noteCardTexts: Texts<typeof en> = {
  en,
  ja: { edit: 'メモを編集', delete: 'メモを削除' },
  vi: { edit: 'Sửa ghi chú', delete: 'Xóa ghi chú' },
};

type NoteCardProps = {
  note: MeetingNote;
  language: UiLanguage;
  onEdit: (note: MeetingNote) => void;
  onDelete: (note: MeetingNote) => void;
};

export const NoteCard = memo(function NoteCard({
  note,
  language,
  onEdit,
  onDelete,
}: NoteCardProps) {
  const texts = noteCardTexts[language];
  const { isSummary, summaryTitle } = noteEditorLabels(note, language);
  return (
    <li className="NoteCard">
      <div className="NoteCard-head">
        {isSummary ? (
          <span className="NoteCard-summary" title={summaryTitle}>
            <ClipboardCheck size={14} aria-hidden />
            <span className="VisuallyHidden">{summaryTitle}</span>
          </span>
        ) : (
          <b className="NoteCard-time">{formatElapsed(note.elapsed_seconds ?? 0)}</b>
        )}
        <span className="Truncate">{note.author_name}</span>
        <span className="NoteCard-actions">
          {note.can_edit && (
            <IconButton
              size="small"
              icon={Pencil}
              label={texts.edit}
              aria-description={note.content}
              onClick={() => onEdit(note)}
            />
          )}
          {note.can_delete && (
            <IconButton
              size="small"
              icon={Trash2}
              label={texts.delete}
              aria-description={note.content}
              onClick={() => onDelete(note)}
            />
          )}
        </span>
      </div>
      <p className="NoteCard-content">{note.content}</p>
    </li>
  );
});
