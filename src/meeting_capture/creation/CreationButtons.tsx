import { Button } from '../../foundation/widgets/Button';
import { Mic } from '../../foundation/widgets/icons';
import { createMeetingTexts } from './createMeeting.texts';
import type { CreationFormProps } from './creationForm';
import type { CreationStep } from './MeetingDraft';

/** The way through the steps, and at its end the press that creates the meeting. */
export function CreationButtons({ language, creation, draft, requesting }: CreationFormProps) {
  const { step, creating } = draft;
  const texts = createMeetingTexts[language];
  const go = (by: -1 | 1) => creation.draft.patch({ step: (step + by) as CreationStep });
  return (
    <>
      {step > 1 && (
        <Button disabled={creating} onClick={() => go(-1)}>
          {texts.back}
        </Button>
      )}
      {step < 4 ? (
        <Button variant="primary" onClick={() => go(1)}>
          {texts.next}
        </Button>
      ) : (
        <Button
          variant="primary"
          icon={Mic}
          busy={requesting || creating}
          onClick={() => void creation.requestMicrophoneAndCreateMeeting()}
        >
          {texts.create}
        </Button>
      )}
    </>
  );
}
