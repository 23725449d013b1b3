/*
 * Lets the user choose the audio input and sums up the meeting's settings below it. Nothing is
 * stored here: the form and the device list come from the parent, and a choice goes back through
 * `onChange` as a single changed field. The overview is worked out from the same form on each
 * render, so it follows a change as soon as the parent passes the new form down.
 */
import '../setup/setupCards.css';
import '../creation/meetingCreation.css';
import { Field } from '../../foundation/widgets/fields/Field';
import {
  BookOpen,
  FileText,
  Globe,
  type Icon,
  Languages,
  ScrollText,
} from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { AudioDeviceSelect } from '../setup/AudioDeviceSelect';
import type { AudioInputDevice } from '../setup/audioInputs';
import { translationFieldsTexts } from '../creation/TranslationFields.texts';
import { buildSttContext } from '../setup/meetingContext';
import { followInterfaceLanguageLabel } from '../setup/SummaryLanguageSelect';
import { translationSummaryCopy } from '../setup/translationSummary.texts';
import { meetingSettingsCopy } from './meetingSettings.texts';
import type { SettingsPartProps } from './settingsPart';

/**
 * The label is also the React key of its row, so a `lastRow` must not repeat the label of one of
 * the four rows above it.
 */
type OverviewRow = { icon: Icon; label: string; value: string | number };

export type AudioPartProps = SettingsPartProps & {
  recordingName: string;
  audioDevices: readonly AudioInputDevice[];
  /**
   * Marks only the refresh button as busy; the list itself can still be used while devices are
   * being looked up.
   */
  audioDevicesLoading: boolean;
  onRefreshAudioDevices: () => void;
  /** Why the devices could not be listed; left out where the dialog says it itself. */
  audioDeviceError?: string;
  /** Takes the place of the overview's last row, which tells of the context. */
  lastRow?: OverviewRow;
  /**
   * Disables both the device list and its refresh button. The overview has no controls to disable.
   */
  busy: boolean;
};

/**
 * The overview receives the same props as a whole, so a field added for it needs no extra wiring
 * here. An empty `audioDeviceError` shows no notice, just like a missing one.
 */
export function AudioPart(props: AudioPartProps) {
  const { copy, form, onChange, audioDeviceError, busy } = props;
  return (
    <>
      <section className="SetupCard">
        <Field label={copy.audioInput}>
          {(control) => (
            <AudioDeviceSelect
              {...control}
              devices={props.audioDevices}
              value={form.audioInputDeviceId}
              onChange={(deviceId) => onChange({ audioInputDeviceId: deviceId })}
              emptyLabel={copy.defaultInput}
              refreshLabel={copy.refreshDevices}
              isLoading={props.audioDevicesLoading}
              onRefresh={props.onRefreshAudioDevices}
              disabled={busy}
            />
          )}
        </Field>
        {audioDeviceError && <Notice tone="error">{audioDeviceError}</Notice>}
      </section>
      <MeetingOverview {...props} />
    </>
  );
}

/** What was chosen, at a glance before the last press. */
function MeetingOverview({ language, form, recordingName, lastRow }: AudioPartProps) {
  // Not the dialog's `copy`: a wizard's words ask for a choice, and don't name what was chosen.
  const texts = meetingSettingsCopy[language];
  // While translation is switched off the row says so, even though the form still holds a mode.
  // When it is on, any mode other than 'two_way' reads as one-way. The summary value 'ui' is no
  // language code, so it gets a label of its own instead of being put in capitals.
  const { oneWay, twoWay } = translationFieldsTexts[language];
  const { topic, domain, contextNote: note, translationMode, summaryLanguage } = form;
  const hasContext = buildSttContext({ topic, domain, note }) !== null;
  const codes = form.speechLanguages.map((code) => code.toUpperCase()).join(' · ');
  const mode = translationMode === 'two_way' ? twoWay : oneWay;
  const translation = form.translationEnabled ? mode : translationSummaryCopy[language].off;
  const summary =
    summaryLanguage === 'ui'
      ? followInterfaceLanguageLabel(language)
      : summaryLanguage.toUpperCase();
  // Speech languages 'en' and 'ja' show as "EN · JA". An empty list joins to an empty string,
  // which `||` turns into the text for none.
  const rows: OverviewRow[] = [
    { icon: FileText, label: texts.overviewName, value: recordingName },
    { icon: Globe, label: texts.spokenLanguages, value: codes || texts.none },
    { icon: Languages, label: texts.liveTranslation, value: translation },
    { icon: ScrollText, label: texts.overviewSummary, value: summary },
    lastRow ?? {
      icon: BookOpen,
      label: texts.overviewContext,
      value: hasContext ? texts.configured : texts.none,
    },
  ];
  return (
    <section className="SetupCard">
      <h4 className="SetupCard-title">{texts.overview}</h4>
      <dl className="MeetingOverview-rows">
        {rows.map(({ icon: IconShape, label, value }) => (
          <div key={label} className="MeetingOverview-row">
            <IconShape size={16} aria-hidden />
            <dt>{label}</dt>
            <dd className="MeetingOverview-value">{value}</dd>
          </div>
        ))}
      </dl>
    </section>
  );
}
