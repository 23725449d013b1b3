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
