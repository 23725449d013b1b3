import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { RecordingSessionState } from '../../foundation/meeting/activeMeeting';
import type { Recording, RecordingStatus } from '../../foundation/records/recording';
import { waitingLabel } from '../../meeting_capture/recordingErrors';
import type { LiveState } from './LiveSource';
import type { MeetingFacts } from './meetingFacts';

const processing: Texts<string> = { en: 'Processing', ja: '処理中', vi: 'Đang xử lý' };
const connecting: Texts<string> = { en: 'Connecting', ja: '接続中', vi: 'Đang kết nối' };

/** These labels are the same in every language. */
const labels: Partial<Record<RecordingStatus | RecordingSessionState, string>> = {
  recording: 'Live Recording',
  uploading: 'Live Recording',
  processing_audio: 'Processing audio',
  transcribing: 'Transcribing audio',
  paused: 'Paused',
  finalizing: 'Saving',
  done: 'Completed',
};

type LabelFacts = Pick<
  MeetingFacts,
  'isFileInWork' | 'isWaiting' | 'isSessionLive' | 'isFollowing'
>;

/** What the meeting is doing, in a word or two. */
export function meetingStateLabel(
  facts: LabelFacts,
  {
    recording,
    live,
    language,
  }: {
    recording: Recording | null;
    live: Pick<LiveState, 'state' | 'following'>;
    language: UiLanguage;
  },
): string {
  if (facts.isFileInWork) return processing[language];
  if (facts.isWaiting) return waitingLabel(language);
  if (facts.isSessionLive && live.state === 'connecting') return connecting[language];
  const followed = facts.isFollowing ? live.following : undefined;
  const state = facts.isSessionLive ? live.state : (followed ?? recording?.status);
  return (state && labels[state]) ?? 'Meeting Detail';
}
