import { Check } from '../../foundation/widgets/icons';
import type { createMeetingTexts } from './createMeeting.texts';
import type { CreationStep } from './MeetingDraft';

type CreateMeetingStepHeaderProps = {
  step: CreationStep;
  copy: (typeof createMeetingTexts)['en'];
};

/** Where one is in the form, and what this step is about. */
export function CreateMeetingStepHeader({ step, copy }: CreateMeetingStepHeaderProps) {
  return (
    <div className="CreateMeetingStepHeader">
      <ol className="Steps">
        {copy.steps.map((label, index) => {
          const number = index + 1;
          const state = number < step ? 'done' : number === step ? 'current' : 'next';
          return (
            <li
              key={label}
              className="Steps-step"
              data-state={state}
              aria-current={state === 'current' ? 'step' : undefined}
            >
              <span className="Steps-number">
                {state === 'done' ? <Check size={14} aria-hidden /> : number}
              </span>
              {label}
            </li>
          );
        })}
      </ol>
      <div aria-live="polite">
        <h3 className="CreateMeetingStepHeader-heading">{copy.stepHeadings[step - 1]}</h3>
        <p className="CreateMeetingStepHeader-text">{copy.stepDescriptions[step - 1]}</p>
      </div>
    </div>
  );
}
