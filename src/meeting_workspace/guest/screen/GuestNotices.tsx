import type { ReactNode } from 'react';
import { Notice } from '../../../foundation/widgets/Notice';
import { CirclePause, CirclePlay } from '../../../foundation/widgets/icons';
import { hostNoticeTexts } from '../../../meeting_capture/HostRecording';
import { recordingErrorMessage } from '../../../meeting_capture/recordingErrors';
import type { GuestProblem } from '../GuestSnapshot';
import type { guestScreenTexts } from './guestScreen.texts';
import { useGuestMeeting, useGuestTexts } from './useGuest';

export function problemText(problem: GuestProblem, texts: (typeof guestScreenTexts)['en']): string {
  if ('text' in problem) return problem.text;
  return problem.type === 'name_missing' ? texts.nameMissing : texts.waitingRoomFailed;
}

/** Notices above the meeting: problems, its end, and what the host has just done. */
export function GuestNotices() {
  const { language, texts } = useGuestTexts();
  const problem = useGuestMeeting((meeting) => meeting.problem);
  const isAccepted = useGuestMeeting(({ stage }) => stage === 'accepted');
  const isEnded = useGuestMeeting((meeting) => meeting.isEnded);
  const hostNotice = useGuestMeeting((meeting) => meeting.hostNotice);
  const failure = useGuestMeeting(({ recording }) => recordingErrorMessage(recording, language));
  const notices: ReactNode[] = [
    problem && (
      <Notice key="problem" tone="error">
        {problemText(problem, texts)}
      </Notice>
    ),
    isAccepted && !isEnded && hostNotice && (
      <Notice key="host" tone="info" icon={hostNotice === 'paused' ? CirclePause : CirclePlay}>
        {hostNoticeTexts[language][hostNotice]}
      </Notice>
    ),
    isAccepted && failure && (
      <Notice key="failure" tone="error">
        {failure}
      </Notice>
    ),
    isEnded && (
      <Notice key="ended" tone="info">
        {texts.ended}
      </Notice>
    ),
  ].filter(Boolean);
  return notices.length > 0 && <div className="GuestNotices">{notices}</div>;
}
