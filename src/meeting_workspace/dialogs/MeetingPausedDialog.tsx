import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { ConfirmCard } from '../../foundation/widgets/dialogs/ConfirmCard';
import { CirclePause, Mic } from '../../foundation/widgets/icons';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';
import { useActionError } from './useActionError';

/** Asks how to go on after the server has ended the meeting because nobody spoke. */
export function MeetingPausedDialog({ isResuming }: { isResuming: boolean }) {
  const { ending } = useMeetingDesk();
  const texts = meetingDialogsTexts[useLanguage().language];
  return (
    <ConfirmCard
      blurred
      title={texts.paused}
      badge={
        <span className="FileBadge" data-hue="amber">
          <CirclePause size={18} aria-hidden />
        </span>
      }
      error={useActionError()}
      busy={isResuming}
      cancelLabel={texts.endMeeting}
      confirmLabel={texts.continue}
      confirmIcon={Mic}
      variant="primary"
      // Both answers decide about the meeting, so Escape must not give one.
      closeOn={{ escape: false }}
      onCancel={ending.endPausedMeeting}
      onConfirm={() => void ending.continuePausedMeeting()}
    >
      {texts.pausedText}
    </ConfirmCard>
  );
}
