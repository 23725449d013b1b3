import { Field } from '../../foundation/widgets/Field';
import { BookOpen } from '../../foundation/widgets/icons';
import { AudioDeviceSelect } from '../AudioDeviceSelect';
import type { AudioInputDevice } from '../audioInputs';
import { MeetingOverview, OverviewRow } from '../creation/MeetingOverview';
import { buildSttContext } from '../meetingContext';
import { meetingSettingsCopy } from './meetingSettings.texts';
import type { SettingsPartProps } from './settingsPart';

export type AudioPartProps = SettingsPartProps & {
  recordingName: string;
  audioDevices: readonly AudioInputDevice[];
  audioDevicesLoading: boolean;
  onRefreshAudioDevices: () => void;
  busy: boolean;
};

export function AudioPart({
  language,
  form,
  onChange,
  recordingName,
  audioDevices,
  audioDevicesLoading,
  onRefreshAudioDevices,
  busy,
}: AudioPartProps) {
  const copy = meetingSettingsCopy[language];
  const { topic, domain, contextNote: note } = form;
  const hasContext = buildSttContext({ topic, domain, note }) !== null;
  return (
    <>
      <section className="SetupCard">
        <Field label={copy.audioInput}>
          {(control) => (
            <AudioDeviceSelect
              {...control}
              devices={audioDevices}
              value={form.audioInputDeviceId}
              onChange={(deviceId) => onChange({ audioInputDeviceId: deviceId })}
              emptyLabel={copy.defaultInput}
              refreshLabel={copy.refreshDevices}
              isLoading={audioDevicesLoading}
              onRefresh={onRefreshAudioDevices}
              disabled={busy}
            />
          )}
        </Field>
      </section>
      <MeetingOverview
        language={language}
        name={recordingName}
        speechLanguages={form.speechLanguages}
        translation={form.translationEnabled ? form.translationMode : 'off'}
        summaryLanguage={form.summaryLanguage}
      >
        <OverviewRow
          icon={BookOpen}
          label={copy.overviewContext}
          value={hasContext ? copy.configured : copy.none}
        />
      </MeetingOverview>
    </>
  );
}
