import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import {
  audioPermissionDeniedMessage,
  maskSpeechVendorName,
  recordingErrorMessage,
} from '../../meeting_capture/recordingErrors';
import { noLoudspeaker } from '../../meeting_capture/microphoneErrorCode';
import { unconfirmedEnd } from '../../meeting_capture/serverMessage';
import { meetingEndNotConfirmedMessage } from '../live/meetingEnd.texts';

const inputNotFound = {
  en: 'No audio input was found. Connect a microphone or virtual audio device and try again.',
  ja: '音声入力デバイスが見つかりません。マイクまたは仮想音声デバイスを接続して、もう一度お試しください。',
  vi: 'Không tìm thấy thiết bị âm thanh đầu vào. Hãy kết nối microphone hoặc thiết bị âm thanh ảo rồi thử lại.',
};

const outputNotFound = {
  en: "This browser can't record without a speaker. Connect a speaker or headphones and try again.",
  ja: 'このブラウザは、スピーカーがないと録音を開始できません。スピーカーまたはヘッドホンを接続して、もう一度お試しください。',
  vi: 'Trình duyệt này không thể ghi âm khi không có loa. Hãy kết nối loa hoặc tai nghe rồi thử lại.',
};

/**
 * What a live session reports, as a sentence for the user: from a recording error code, a browser's
 * words about the microphone, or the server's own sentence. Not for refused requests: "permission"
 * would there be taken for the microphone's.
 */
export function workspaceErrorText(text: string, language: UiLanguage): string {
  if (text === unconfirmedEnd) return meetingEndNotConfirmedMessage[language];
  if (text === noLoudspeaker) return outputNotFound[language];
  const code = /^RECORDING_ERROR:(\d+)$/.exec(text)?.[1];
  if (code) {
    return recordingErrorMessage({ status: 'error', error_code: Number(code) }, language, 'app');
  }
  if (/Permission|NotAllowed|denied/.test(text)) {
    return audioPermissionDeniedMessage(language, 'app');
  }
  if (/NotFound|Requested device not found/.test(text)) return inputNotFound[language];
  return maskSpeechVendorName(text, language);
}
