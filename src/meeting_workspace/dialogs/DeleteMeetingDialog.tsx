import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { Trash2 } from '../../foundation/widgets/icons';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';
import { useActionError } from './useActionError';

export function DeleteMeetingDialog({ isDeleting }: { isDeleting: boolean }) {
  const { record, deletion } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  return (
    <ConfirmCard
      blurred
      title={meetingScreenTexts[language].deleteQuestion}
      badge={
        <span className="FileBadge" data-hue="red">
          <Trash2 size={18} aria-hidden />
        </span>
      }
      subject={useStore(record, (recording) => recording?.name)}
      error={useActionError()}
      busy={isDeleting}
      cancelLabel={texts.cancel}
      confirmLabel={texts.deleteMeeting}
      onCancel={deletion.cancelDelete}
      onConfirm={() => void deletion.deleteMeeting()}
    />
  );
}
