/*
 * Edits what speech recognition is told about a meeting: its context and its endpoint tuning, each
 * in a sheet behind a row. The subtitles describe the current values from the same form that the
 * sheets edit, so they change along with it once the parent has merged a reported field.
 */
import { OptionPickerRow } from '../../foundation/widgets/pickers/OptionPickerRow';
import { SettingsSheetRow } from '../../foundation/widgets/fields/SettingsSheetRow';
import { TextEditorRow } from '../../foundation/widgets/fields/TextEditorRow';
import { createMeetingTexts } from '../creation/createMeeting.texts';
import { endpointTuningFieldsTexts } from '../creation/EndpointTuningFields.texts';
import { TuningSliders } from '../creation/EndpointTuningFields';
import {
  describeEndpointTuning,
  emptyEndpointTuning,
  endpointTuningCopy,
} from '../setup/endpointTuning';
import {
  CONTEXT_NOTE_MAX_LENGTH,
  describeMeetingContext,
  meetingDomainLabel,
  meetingDomains,
  meetingTopicLabel,
  meetingTopics,
} from '../setup/meetingContext';
import { translationSummaryCopy } from '../setup/translationSummary.texts';
import type { SettingsPartProps } from './settingsPart';

/**
 * The tuning is a single field of the form, so the sliders hand over a whole tuning object, not
 * one slider's number. A reset takes the same path, with a newly made empty tuning as its value.
 */
export function RecognitionPart(props: SettingsPartProps) {
  const { language, form, onChange } = props;
  const { contextLabel, contextHint } = createMeetingTexts[language];
  const tuningTexts = endpointTuningFieldsTexts[language];
  const backLabel = translationSummaryCopy[language].back;
  // The form's `contextNote` is renamed here because `describeMeetingContext` takes it as `note`.
  const { topic, domain, contextNote: note, sonioxEndpointTuning: tuning } = form;
  // The context row falls back to its hint with `||`, so an empty description also gives way to it
  // and the row is not left without a subtitle.
  return (
    <div className="FormRows">
      <SettingsSheetRow
        title={contextLabel}
        subtitle={describeMeetingContext({ topic, domain, note }, language) || contextHint}
        backLabel={backLabel}
      >
        <ContextRows {...props} />
      </SettingsSheetRow>
      <SettingsSheetRow
        title={tuningTexts.title}
        subtitle={describeEndpointTuning(tuning, endpointTuningCopy(language))}
        backLabel={backLabel}
      >
        <section className="SetupCard">
          <p>{tuningTexts.hint}</p>
          <TuningSliders
            language={language}
            value={tuning}
            onChange={(changed) => onChange({ sonioxEndpointTuning: changed })}
            onReset={() => onChange({ sonioxEndpointTuning: emptyEndpointTuning() })}
          />
        </section>
      </SettingsSheetRow>
    </div>
  );
}

/**
 * Topic and domain are stored as the fixed words of their lists, and only the labels are
 * translated, so a change of interface language leaves the form's values as they are. Each row
 * reports its own field alone, and the note's length limit is passed to the editor.
 */
function ContextRows({ language, copy, form, onChange }: SettingsPartProps) {
  const { topicLabel, domainLabel } = createMeetingTexts[language];
  return (
    <div className="FormRows">
      <OptionPickerRow
        language={language}
        label={topicLabel}
        value={form.topic}
        options={meetingTopics.map((topic) => ({
          value: topic,
          label: meetingTopicLabel(topic, language),
        }))}
        onChange={(topic) => onChange({ topic })}
      />
      <OptionPickerRow
        language={language}
        label={domainLabel}
        value={form.domain}
        options={meetingDomains.map((domain) => ({
          value: domain,
          label: meetingDomainLabel(domain, language),
        }))}
        onChange={(domain) => onChange({ domain })}
      />
      <TextEditorRow
        language={language}
        label={`${copy.contextNote} (${copy.optional})`}
        title={copy.contextNote}
        placeholder={copy.contextNotePlaceholder}
        maxLength={CONTEXT_NOTE_MAX_LENGTH}
        value={form.contextNote}
        onChange={(contextNote) => onChange({ contextNote })}
      />
    </div>
  );
}
