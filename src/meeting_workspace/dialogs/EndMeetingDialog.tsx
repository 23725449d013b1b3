import { useRef } from 'react';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { Button } from '../../foundation/widgets/Button';
import { DialogCard } from '../../foundation/widgets/DialogCard';
import { CircleStop } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { useLimitedText } from '../../foundation/widgets/useLimitedText';
import { noteEditorCopy } from '../../meeting_capture/meetingContext';
import { liveDialogsTexts } from './liveDialogs.texts';

const longestNote = 3000;

type EndMeetingDialogProps = {
  note: string;
  onNoteChange: (note: string) => void;
  /** The note is being saved, or the server is to confirm the end. */
  isEnding: boolean;
  error: string;
  onClose: () => void;
  onEnd: () => void;
};

/** Asks for a last note before a running meeting ends. */
export function EndMeetingDialog({
  note,
  onNoteChange,
  isEnding,
  error,
  onClose,
  onEnd,
}: EndMeetingDialogProps) {
  const { language } = useLanguage();
  const texts = liveDialogsTexts[language];
  const { summaryTitle, endMeetingDescription } = noteEditorCopy[language];
  const isPhone = useIsPhone();
  const field = useRef<HTMLTextAreaElement>(null);
  const limits = useLimitedText(note, onNoteChange, longestNote);
  return (
    <DialogCard
      blurred
      aboveKeyboard={isPhone}
      title={summaryTitle}
      subtitle={endMeetingDescription}
      closeLabel={texts.close}
      busy={isEnding}
      // The keyboard of a phone would hide half of the question.
      initialFocus={isPhone ? undefined : field}
      onClose={onClose}
      footer={
        <>
          <Button disabled={isEnding} onClick={onClose}>
            {texts.cancel}
          </Button>
          <Button variant="stop" icon={CircleStop} busy={isEnding} onClick={onEnd}>
            {isEnding ? texts.saving : texts.endMeeting}
          </Button>
        </>
      }
    >
      <textarea
        ref={field}
        className="TextInput"
        rows={5}
        aria-label={summaryTitle}
        placeholder={texts.endNotePlaceholder}
        value={note}
        {...limits}
        // "disabled" would take the focus away, and after a failure the user writes on.
        readOnly={isEnding}
        aria-disabled={isEnding}
      />
      {error && <Notice tone="error">{error}</Notice>}
    </DialogCard>
  );
}
