import type { createMeetingTexts } from './createMeeting.texts';
import type { CreationStep } from './MeetingDraft';
import { StepHeader } from '../../foundation/widgets/dialogs/StepHeader';
import { Steps } from '../../foundation/widgets/dialogs/Steps';

type CreateMeetingStepHeaderProps = {
  step: CreationStep;
  copy: (typeof createMeetingTexts)['en'];
};

/** The steps of the form, and what the current one is about. */
export const CreateMeetingStepHeader = ({ step, copy }: CreateMeetingStepHeaderProps) => (
  <StepHeader heading={copy.stepHeadings[step - 1]!} text={copy.stepDescriptions[step - 1]!}>
    <Steps labels={copy.steps} step={step} />
  </StepHeader>
);
