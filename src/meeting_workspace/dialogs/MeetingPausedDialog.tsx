import { useLanguage } from '../../foundation/language/LanguageProvider';
import { ConfirmCard } from '../../foundation/widgets/ConfirmCard';
import { CirclePause, Mic } from '../../foundation/widgets/icons';
import { liveDialogsTexts } from './liveDialogs.texts';

type MeetingPausedDialogProps = {
  isResuming: boolean;
  error: string;
  onEnd: () => void;
  onContinue: () => void;
};

/** The server ended the meeting because nobody spoke. */
export function MeetingPausedDialog({
  isResuming,
  error,
  onEnd,
  onContinue,
}: MeetingPausedDialogProps) {
  const texts = liveDialogsTexts[useLanguage().language];
  return (
    <ConfirmCard
      blurred
      title={texts.paused}
      badge={
        <span className="FileBadge" data-hue="amber">
          <CirclePause size={18} aria-hidden />
        </span>
      }
      error={error}
      busy={isResuming}
      cancelLabel={texts.endMeeting}
      confirmLabel={texts.continue}
      confirmIcon={Mic}
      variant="primary"
      onCancel={onEnd}
      onConfirm={onContinue}
    >
      {texts.pausedText}
    </ConfirmCard>
  );
}
