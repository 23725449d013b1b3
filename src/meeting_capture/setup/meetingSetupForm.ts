import type { MeetingSetup } from '../../foundation/records/meetingSettings';
import type { EndpointTuning } from './endpointTuning';
import type { MeetingDomain, MeetingTopic } from './meetingContext';

/** The settings of a meeting while a form changes them. */
export type MeetingSetupForm = Omit<MeetingSetup, 'autoStart' | 'enableTranslation'> & {
  translationEnabled: boolean;
  topic: MeetingTopic;
  domain: MeetingDomain;
  contextNote: string;
  sonioxEndpointTuning: EndpointTuning;
};

/**
 * The setup as it is stored for the meeting's next screen, which must not start the meeting because
 * of it.
 */
export const setupOf = (form: MeetingSetupForm): MeetingSetup => ({
  autoStart: false,
  audioSourceMode: form.audioSourceMode,
  audioInputDeviceId: form.audioInputDeviceId,
  speechLanguages: form.speechLanguages,
  enableTranslation: form.translationEnabled,
  translationMode: form.translationMode,
  translationLanguage: form.translationLanguage,
  translationLanguageA: form.translationLanguageA,
  translationLanguageB: form.translationLanguageB,
  ttsEnabled: form.ttsEnabled,
  ttsLanguage: form.ttsLanguage,
  ttsVoice: form.ttsVoice,
  ttsLanguageSettings: form.ttsLanguageSettings,
  summaryLanguage: form.summaryLanguage,
});
