import { useRef } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { CircleStop } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { useLimitedText } from '../../foundation/widgets/fields/useLimitedText';
import { noteEditorCopy } from '../../meeting_capture/setup/meetingContext';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';
import { useActionError } from './useActionError';

const longestNote = 3000;

/** Asks for a last note before a running meeting ends. */
export function EndMeetingDialog({ isEnding }: { isEnding: boolean }) {
  const { ending } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  const { summaryTitle, endMeetingDescription } = noteEditorCopy[language];
  const isPhone = useIsPhone();
  const field = useRef<HTMLTextAreaElement>(null);
  const note = useStore(ending.note);
  const limits = useLimitedText(note, ending.note.set, longestNote);
  const error = useActionError();
  return (
    <DraftCard
      isWritten={note.trim() !== ''}
      blurred
      aboveKeyboard={isPhone}
      title={summaryTitle}
      subtitle={endMeetingDescription}
      closeLabel={texts.close}
      busy={isEnding}
      // On phones the field gets no focus: the keyboard would hide half of the question.
      initialFocus={isPhone ? undefined : field}
      onClose={ending.closeEndMeetingDialog}
      footer={
        <>
          <Button disabled={isEnding} onClick={ending.closeEndMeetingDialog}>
            {texts.cancel}
          </Button>
          <Button
            variant="stop"
            icon={CircleStop}
            busy={isEnding}
            onClick={() => void ending.confirmEndMeeting()}
          >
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
    </DraftCard>
  );
}
