import type { MeetingSetup } from '../../foundation/records/meetingSettings';
import { type Readable, Store } from '../../foundation/stores/Store';
import { type EndpointTuning, emptyEndpointTuning } from '../../meeting_capture/endpointTuning';
import type { MeetingContextForm } from '../../meeting_capture/meetingContext';
import type { ProblemText } from '../desk/problems';
import type { AudioInputs } from './AudioInputs';

/** All that can be chosen about how a meeting is heard, translated and summed up. */
export type MeetingSetupForm = Omit<MeetingSetup, 'autoStart' | 'enableTranslation'> &
  Pick<MeetingContextForm, 'topic' | 'domain'> & {
    translationEnabled: boolean;
    contextNote: string;
    sonioxEndpointTuning: EndpointTuning;
  };

export type SettingsDialog = {
  /** Of a meeting that runs, or of one that is about to go on. */
  mode: 'settings' | 'resume';
  isBusy: boolean;
  error: ProblemText | null;
};

/** How a meeting is set up: the form of its two dialogs, and what saving it does. */
export abstract class MeetingSettings {
  /** As the open dialog has it, else as the meeting does. */
  abstract readonly form: Readable<MeetingSetupForm>;
  /** Null while neither dialog is open. */
  readonly dialog = new Store<SettingsDialog | null>(null);
  abstract readonly inputs: AudioInputs;

  abstract readonly change: (fields: Partial<MeetingSetupForm>) => void;
  readonly resetEndpointTuning = (): void =>
    this.change({ sonioxEndpointTuning: emptyEndpointTuning() });

  abstract readonly openMeetingSettings: () => void;
  abstract readonly openResumeDialog: () => void;
  /** Drops what was changed. */
  abstract readonly closeDialog: () => void;
  /** "Save settings" or "Resume meeting". */
  abstract readonly submit: () => Promise<void>;
}
