import '../../meeting_capture/setup/setupCards.css';
import './MeetingSettingsDialog.css';
import { useId, useState } from 'react';
import { stepBackAction } from '../../foundation/navigation/backActions';
import { Button } from '../../foundation/widgets/Button';
import { useDiscardGuard } from '../../foundation/widgets/dialogs/useDiscardGuard';
import { AudioLines, Mic, Settings } from '../../foundation/widgets/icons';
import { kitTexts } from '../../foundation/widgets/kit.texts';
import { Tabs } from '../../foundation/widgets/Tabs';
import { StepDialog } from '../../foundation/widgets/dialogs/StepDialog';
import { StepHeader } from '../../foundation/widgets/dialogs/StepHeader';
import { Steps } from '../../foundation/widgets/dialogs/Steps';
import {
  AudioPart,
  type AudioPartProps,
  createMeetingTexts,
  LanguagesPart,
  meetingSettingsCopy,
  RecognitionPart,
} from '../../meeting_capture/setup/settingsParts';

const parts = [
  { name: 'languages', Part: LanguagesPart },
  { name: 'context', Part: RecognitionPart },
  { name: 'audio', Part: AudioPart },
] as const;

type MeetingSettingsDialogProps = Omit<AudioPartProps, 'copy'> & {
  /** "settings" shows tabs, for a running meeting; "resume" leads through steps. */
  mode: 'settings' | 'resume';
  /** The context note as the meeting has it. */
  openedNote: string;
  /** Why the devices could not be read, or the settings not be saved. */
  error: string;
  onClose: () => void;
  onSubmit: () => void;
};

/** The settings of an existing meeting. The parent holds the values, and saves them. */
export function MeetingSettingsDialog({
  mode,
  openedNote,
  error,
  onClose,
  onSubmit,
  ...props
}: MeetingSettingsDialogProps) {
  const { language, busy } = props;
  const copy = meetingSettingsCopy[language];
  // The parts are the steps of a new meeting, but for its first.
  const creation = createMeetingTexts[language];
  const labels = creation.steps.slice(1);
  const [step, setStep] = useState(1);
  const panelId = useId();
  const guard = useDiscardGuard(props.form.contextNote !== openedNote, onClose);
  const isResume = mode === 'resume';
  const { name, Part } = parts[step - 1]!;

  function goBack() {
    const action = stepBackAction({ step, stepped: isResume, busy });
    if (action.type === 'step') setStep(action.step);
    if (action.type === 'close') guard.close();
  }

  const navigation = isResume ? (
    <Steps labels={labels} step={step} />
  ) : (
    <Tabs
      label={copy.settingsTitle}
      panelId={panelId}
      value={name}
      tabs={parts.map((part, index) => ({ value: part.name, label: labels[index]! }))}
      onChange={(tab) => setStep(parts.findIndex((part) => part.name === tab) + 1)}
    />
  );

  return (
    <StepDialog
      className="MeetingSettings"
      icon={isResume ? AudioLines : Settings}
      title={isResume ? copy.resumeTitle : copy.settingsTitle}
      closeLabel={kitTexts(language).close}
      busy={busy}
      onClose={guard.close}
      onBack={goBack}
      step={step}
      top={
        <StepHeader heading={creation.stepHeadings[step]!} text={creation.stepDescriptions[step]!}>
          {navigation}
        </StepHeader>
      }
      error={error}
      footer={
        <>
          {isResume && step > 1 ? (
            <Button disabled={busy} onClick={goBack}>
              {creation.back}
            </Button>
          ) : (
            <Button className="StepDialog-cancel" disabled={busy} onClick={onClose}>
              {creation.cancel}
            </Button>
          )}
          {isResume && step < parts.length ? (
            <Button variant="primary" onClick={() => setStep(step + 1)}>
              {creation.next}
            </Button>
          ) : (
            <Button
              variant="primary"
              icon={isResume ? Mic : undefined}
              busy={busy}
              onClick={onSubmit}
            >
              {isResume ? copy.resume : copy.save}
            </Button>
          )}
        </>
      }
    >
      <div
        className="SetupCards"
        id={panelId}
        role={isResume ? undefined : 'tabpanel'}
        // What is changed during a save would be lost without a word.
        inert={busy}
      >
        <Part {...props} copy={copy} />
      </div>
      {guard.question}
    </StepDialog>
  );
}
