import { unreachable } from '../../foundation/unreachable';
import type { UiLanguage } from '../../foundation/language/uiLanguage';
import { SpeechLanguageMultiSelect } from '../../foundation/languages/SpeechLanguageMultiSelect';
import type { ProjectDocument } from '../../foundation/records/projectDocument';
import { Button } from '../../foundation/widgets/Button';
import { Checkbox } from '../../foundation/widgets/Checkbox';
import { IconButton } from '../../foundation/widgets/IconButton';
import { AudioLines, Mic, X } from '../../foundation/widgets/icons';
import { SelectField } from '../../foundation/widgets/SelectField';
import { TextField } from '../../foundation/widgets/TextField';
import { normalizeAudioSourceMode } from '../audioSourceMode';
import { emptyEndpointTuning } from '../endpointTuning';
import { describeMeetingContext } from '../meetingContext';
import { AudioDeviceField } from './AudioDeviceField';
import { ContextFields } from './ContextFields';
import { createMeetingTexts } from './createMeeting.texts';
import { createMeetingDialogTexts } from './CreateMeetingDialog.texts';
import { CreateMeetingStepHeader } from './CreateMeetingStepHeader';
import { EndpointTuningFields } from './EndpointTuningFields';
import { FormSection } from './FormSection';
import type { MeetingCreation } from './MeetingCreation';
import { MeetingDocuments } from './MeetingDocuments';
import type { CreationStep, MeetingSetupDraft } from './MeetingDraft';
import { ReadAloudFields } from './ReadAloudFields';
import { StepDialog } from './StepDialog';
import { SummaryLanguageSelect } from './SummaryLanguageSelect';
import { isSoniox } from './transcriptionModels';
import { TranslationFields } from './TranslationFields';

type CreateMeetingDialogProps = {
  language: UiLanguage;
  creation: MeetingCreation;
  draft: MeetingSetupDraft;
  /** The microphone is being opened. */
  requesting: boolean;
  projectDocuments: readonly ProjectDocument[];
};

/** Sets a new meeting up in four steps, which one can walk back and forth. */
export function CreateMeetingDialog(props: CreateMeetingDialogProps) {
  const { language, creation, draft, requesting } = props;
  const { step, creating, createError } = draft;
  const copy = createMeetingTexts[language];
  const texts = createMeetingDialogTexts[language];
  const close = () => creation.draft.patch({ open: false });
  const go = (by: -1 | 1) => creation.draft.patch({ step: (step + by) as CreationStep });

  return (
    <StepDialog
      icon={AudioLines}
      title={copy.title}
      subtitle={copy.subtitle}
      closeLabel={copy.cancel}
      onClose={close}
      top={<CreateMeetingStepHeader step={step} copy={copy} />}
      step={step}
      error={createError}
      footer={
        <>
          <Button variant="ghost" className="StepDialog-cancel" onClick={close}>
            {copy.cancel}
          </Button>
          {step > 1 && <Button onClick={() => go(-1)}>{texts.back}</Button>}
          {step < 4 ? (
            <Button variant="primary" onClick={() => go(1)}>
              {texts.next}
            </Button>
          ) : (
            <Button
              variant="primary"
              icon={Mic}
              busy={creating || requesting}
              onClick={(event) => {
                // The second half of a double click on "Continue" must not begin a meeting.
                if (event.detail < 2) void creation.requestMicrophoneAndCreateMeeting();
              }}
            >
              {copy.create}
            </Button>
          )}
        </>
      }
    >
      <Step {...props} />
    </StepDialog>
  );
}

function Step(props: CreateMeetingDialogProps) {
  const { step } = props.draft;
  switch (step) {
    case 1:
      return <DetailsStep {...props} />;
    case 2:
      return <LanguagesStep {...props} />;
    case 3:
      return <RecognitionStep {...props} />;
    case 4:
      return <AudioStep {...props} />;
    default:
      return unreachable(step);
  }
}

function DetailsStep({ language, creation, draft, projectDocuments }: CreateMeetingDialogProps) {
  const copy = createMeetingTexts[language];
  const { name } = draft;
  return (
    <>
      <TextField
        label={copy.nameLabel}
        placeholder={copy.namePlaceholder}
        value={name}
        onChange={({ target }) => creation.draft.patch({ name: target.value })}
        end={
          name && (
            <IconButton
              icon={X}
              label={createMeetingDialogTexts[language].clearName}
              onClick={() => creation.draft.patch({ name: '' })}
            />
          )
        }
      />
      <MeetingDocuments
        language={language}
        draft={draft}
        actions={creation.draft}
        projectDocuments={projectDocuments}
      />
    </>
  );
}

function LanguagesStep({ language, creation, draft }: CreateMeetingDialogProps) {
  const copy = createMeetingTexts[language];
  const texts = createMeetingDialogTexts[language];
  const change = creation.draft.patch;
  const isTranslated = isSoniox(draft.engineId) && draft.translationEnabled;
  return (
    <fieldset className="SetupCards" disabled={!isSoniox(draft.engineId)}>
      <section className="SetupCard" data-on={isTranslated || undefined}>
        <Checkbox
          className="SetupCard-title"
          label={copy.translationTitle}
          checked={isTranslated}
          onChange={(checked) => change({ translationEnabled: checked })}
        />
        <p className="SetupCard-hint">{copy.translationDesc}</p>
        {isTranslated && (
          <>
            <TranslationFields
              language={language}
              targetLabel={copy.translationLang}
              value={draft}
              onChange={change}
            />
            <ReadAloudFields language={language} value={draft} onChange={change} />
          </>
        )}
      </section>
      <section className="SetupCard">
        <h4 className="SetupCard-title">{copy.speechLanguagesTitle}</h4>
        <p className="SetupCard-hint">{copy.speechLanguagesDesc}</p>
        <SpeechLanguageMultiSelect
          language={language}
          title={copy.speechLanguagesTitle}
          value={draft.speechLanguages}
          onChange={(codes) => change({ speechLanguages: codes })}
        />
        <hr className="SetupCard-line" />
        <h4 className="SetupCard-title">{texts.summaryLanguage}</h4>
        <p className="SetupCard-hint">{texts.summaryLanguageHint}</p>
        <SummaryLanguageSelect
          language={language}
          title={texts.summaryLanguage}
          value={draft.summaryLanguage}
          onChange={(code) => change({ summaryLanguage: code })}
        />
      </section>
    </fieldset>
  );
}

function RecognitionStep({ language, creation, draft }: CreateMeetingDialogProps) {
  const copy = createMeetingTexts[language];
  const change = creation.draft.patch;
  const context = { topic: draft.topic, domain: draft.domain, note: draft.context };
  return (
    <fieldset className="SetupCards" disabled={!isSoniox(draft.engineId)}>
      <FormSection
        title={copy.contextLabel}
        summary={describeMeetingContext(context, language) || copy.contextHint}
        optional={copy.narrativeOptional}
        open={draft.contextExpanded}
        onOpenChange={(open) => change({ contextExpanded: open })}
      >
        <ContextFields
          language={language}
          value={context}
          onChange={({ note = draft.context, ...choices }) => change({ ...choices, context: note })}
        />
      </FormSection>
      <EndpointTuningFields
        language={language}
        expanded={draft.endpointTuningExpanded}
        onExpandedChange={(open) => change({ endpointTuningExpanded: open })}
        value={draft.sonioxEndpointTuning}
        onChange={(tuning) => change({ sonioxEndpointTuning: tuning })}
        onReset={() => change({ sonioxEndpointTuning: emptyEndpointTuning() })}
      />
    </fieldset>
  );
}

function AudioStep({ language, creation, draft }: CreateMeetingDialogProps) {
  const copy = createMeetingTexts[language];
  const change = creation.draft.patch;
  const isMixed = draft.audioSourceMode === 'input_plus_shared';
  return (
    <section className="SetupCard">
      <SelectField
        label={copy.audioLabel}
        value={draft.audioSourceMode}
        onChange={({ target }) =>
          change({ audioSourceMode: normalizeAudioSourceMode(target.value) })
        }
      >
        <option value="input_only">{copy.audioInputOnly}</option>
        <option value="input_plus_shared">{copy.audioMixed}</option>
      </SelectField>
      <p className="SetupCard-note">
        <b>{isMixed ? copy.audioMixed : copy.audioInputOnly}</b>
        {isMixed ? copy.audioMixedNote : copy.audioInputOnlyNote}
      </p>
      <AudioDeviceField
        language={language}
        devices={draft.audioDevices}
        value={draft.audioInputDeviceId}
        onChange={(deviceId) => change({ audioInputDeviceId: deviceId })}
        isLoading={draft.audioDevicesLoading}
        onRefresh={() => void creation.loadAudioInputDevices(true)}
        error={draft.audioDeviceError}
      />
    </section>
  );
}
