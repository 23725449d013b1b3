import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { Recording } from '../../foundation/records/recording';
import { maskSpeechVendorName, recordingErrorMessage } from '../../meeting_capture/recordingErrors';
import { noLoudspeaker } from '../../meeting_capture/microphoneErrorCode';
import { unconfirmedEnd } from '../../meeting_capture/serverMessage';
import type { LiveState } from './LiveSource';
import { workspaceErrorText } from './workspaceErrorText';

/** The server's own words, or ours in each language. */
export type ProblemText = string | Texts<string>;

/** All that can be wrong with a meeting on screen. */
export type MeetingProblems = {
  /** Why the meeting, or a part of it, could not be loaded. */
  load: ProblemText | null;
  /** Why the user's last action failed. Dialogs show it, too. */
  action: ProblemText | null;
  /** Its error code tells what went wrong with the recording itself. */
  recording: Recording | null;
  /** Errors of the live session. */
  session: Pick<LiveState, 'error' | 'isConnectionError'>;
};

export const problemText = (problem: ProblemText | null, language: UiLanguage): string =>
  maskSpeechVendorName(typeof problem === 'string' ? problem : problem?.[language], language);

function sessionErrorText(
  { error, isConnectionError }: MeetingProblems['session'],
  language: UiLanguage,
) {
  if (!error) return '';
  const isOurs =
    [unconfirmedEnd, noLoudspeaker].includes(error) || error.startsWith('RECORDING_ERROR:');
  return isConnectionError && !isOurs
    ? problemText(error, language)
    : workspaceErrorText(error, language);
}

const microphoneCode = /^(53[0-3]):/;

/** The first of the problems, as the banner shows it; null when all is well. */
export function errorBanner(
  { load, action, recording, session }: MeetingProblems,
  language: UiLanguage,
): { text: string; helpHref: string | null } | null {
  const text =
    problemText(load, language) ||
    problemText(action, language) ||
    recordingErrorMessage(recording, language, 'app') ||
    sessionErrorText(session, language);
  if (!text) return null;
  const code = microphoneCode.exec(text)?.[1];
  return { text, helpHref: code ? `/faq?topic=mic-errors&code=${code}` : null };
}
