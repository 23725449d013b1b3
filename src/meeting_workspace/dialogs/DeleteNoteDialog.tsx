import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import type { MeetingNote } from '../../foundation/records/meeting';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { Trash2 } from '../../foundation/widgets/icons';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';
import { useActionError } from './useActionError';

type DeleteNoteDialogProps = { note: MeetingNote; isDeleting: boolean };

export function DeleteNoteDialog({ note, isDeleting }: DeleteNoteDialogProps) {
  const { notes } = useMeetingDesk();
  const texts = meetingDialogsTexts[useLanguage().language];
  return (
    <ConfirmCard
      blurred
      title={texts.deleteNoteQuestion}
      badge={
        <span className="FileBadge" data-hue="red">
          <Trash2 size={18} aria-hidden />
        </span>
      }
      subject={note.content}
      error={useActionError()}
      busy={isDeleting}
      cancelLabel={texts.cancel}
      confirmLabel={texts.deleteNote}
      onCancel={notes.cancelDeleteNote}
      onConfirm={() => void notes.deleteMeetingNote()}
    />
  );
}
