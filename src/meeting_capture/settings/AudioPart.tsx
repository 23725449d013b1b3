import type { ReactNode } from 'react';
import { Field } from '../../foundation/widgets/fields/Field';
import { BookOpen } from '../../foundation/widgets/icons';
import { Notice } from '../../foundation/widgets/Notice';
import { AudioDeviceSelect } from '../setup/AudioDeviceSelect';
import type { AudioInputDevice } from '../setup/audioInputs';
import { MeetingOverview, OverviewRow } from '../creation/MeetingOverview';
import { buildSttContext } from '../setup/meetingContext';
import type { SettingsPartProps } from './settingsPart';

export type AudioPartProps = SettingsPartProps & {
  recordingName: string;
  audioDevices: readonly AudioInputDevice[];
  audioDevicesLoading: boolean;
  onRefreshAudioDevices: () => void;
  /** Why the devices could not be listed; left out where the dialog says it itself. */
  audioDeviceError?: string;
  /** Takes the place of the overview's last row, which tells of the context. */
  lastRow?: ReactNode;
  busy: boolean;
};

export function AudioPart({
  language,
  copy,
  form,
  onChange,
  recordingName,
  audioDevices,
  audioDevicesLoading,
  onRefreshAudioDevices,
  audioDeviceError,
  lastRow,
  busy,
}: AudioPartProps) {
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
        {audioDeviceError && <Notice tone="error">{audioDeviceError}</Notice>}
      </section>
      <MeetingOverview
        language={language}
        name={recordingName}
        speechLanguages={form.speechLanguages}
        translation={form.translationEnabled ? form.translationMode : 'off'}
        summaryLanguage={form.summaryLanguage}
      >
        {lastRow ?? (
          <OverviewRow
            icon={BookOpen}
            label={copy.overviewContext}
            value={hasContext ? copy.configured : copy.none}
          />
        )}
      </MeetingOverview>
    </>
  );
}
