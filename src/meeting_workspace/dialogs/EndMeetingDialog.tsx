import { useRef } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Button } from '../../foundation/widgets/Button';
import { DraftCard } from '../../foundation/widgets/dialogs/DraftCard';
import { CircleStop } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { useIsPhone } from '../../foundation/widgets/useIsPhone';
import { noteEditorCopy } from '../../meeting_capture/setup/meetingContext';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { meetingDialogsTexts } from './meetingDialogs.texts';
import { NoteField } from './NoteField';
import { useActionError } from './useActionError';

/** Asks for a last note before a running meeting ends. */
export function EndMeetingDialog({ isEnding }: { isEnding: boolean }) {
  const { ending } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = meetingDialogsTexts[language];
  const { summaryTitle, endMeetingDescription } = noteEditorCopy[language];
  const isPhone = useIsPhone();
  const field = useRef<HTMLTextAreaElement>(null);
  const isWritten = useStore(ending.note, (note) => note.trim() !== '');
  const error = useActionError();
  return (
    <DraftCard
      isWritten={isWritten}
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
      <NoteField
        ref={field}
        text={ending.note}
        label={summaryTitle}
        placeholder={texts.endNotePlaceholder}
        isSaving={isEnding}
      />
      {error && <Notice tone="error">{error}</Notice>}
    </DraftCard>
  );
}
