/*
 * Holds the sentences about recording failures in three languages, with a few short labels used
 * beside them. The English object sets the shape, and the other two are typed by it, so a key that
 * is missing or misspelt in a translation fails the type check. Readers pick a language first and
 * then a code, a platform or a label. The number in front of a failure sentence is added by the
 * reader, so the texts here leave it out.
 */
import type { Texts } from '../foundation/ui_language/uiLanguage';

/**
 * The keys of `errors` also make up the type RecordingErrorCode, so a code added here widens that
 * type and calls for a sentence in both translations. Two entries serve as fallbacks and must
 * stay: 599 lends its text to a code without an entry, so 777 reads "777: An unknown recording
 * error occurred.", and 500 is used for a failed meeting that has a blank code. Without `as const`
 * the sentences are typed as plain strings, which lets the translations differ from them.
 */
const en = {
  /** By recording error code. */
  errors: {
    500: 'The server restarted while the meeting was in progress. The system ended the meeting and saved the existing transcript to project knowledge; the final 10 seconds may be missing. Resume the meeting to continue.',
    501: 'The connection to the recording server was interrupted. The system saved the transcript received so far. Resume the meeting to continue.',
    510: 'The recording server could not authenticate the recording configuration. Check the server configuration and try again.',
    511: 'The recording server is currently unavailable. Please try again shortly.',
    512: 'The recording server took too long to respond. Please try again.',
    513: 'The recording server encountered an error and could not continue the meeting.',
    514: 'The recording server usage limit has been exhausted. Contact an administrator to add more capacity before continuing the meeting.',
    520: 'The recording server could not process the uploaded audio file.',
    521: 'The recording server timed out while processing the uploaded audio file.',
    530: 'Audio capture permission was denied or received no response within 15 seconds. Allow microphone or audio source access in the browser or app, then resume the meeting.',
    531: 'No audio input device was found. Connect a microphone or virtual audio device, then resume the meeting.',
    532: 'The audio input device could not be read. Close other apps using it, reconnect the device, then resume the meeting.',
    533: 'The selected audio input is no longer available or does not meet the recording requirements. Choose another input device, then resume the meeting.',
    599: 'An unknown recording error occurred.',
  },
  /** 530 in the phone app, where the device's settings decide. */
  captureDeniedInApp:
    'Audio capture permission was denied or received no response within 15 seconds. Allow the Velmio app to access the microphone in your device settings, then resume the meeting.',
  permissionDenied: {
    web: 'Audio permission was denied. Allow input access in the browser and try again.',
    app: 'Audio permission was denied. Allow the Velmio app to access the microphone in your device settings and try again.',
  },
  /** Takes the place of the speech recogniser's name. */
  recordingServer: 'Recording server',
  waiting: 'Waiting',
};

/**
 * `recordingServer` is put into the middle of other texts in place of a name, whatever language
 * those texts are in, so it has to be a bare noun without a full stop. It is inserted once for
 * each occurrence: a text that holds the name twice, with a colon between, becomes "録音サーバー:
 * 録音サーバー".
 */
const ja: typeof en = {
  errors: {
    500: '会議中にサーバーが再起動しました。システムは会議を終了し、受信済みの文字起こしをプロジェクトのナレッジに保存しました。最後の約10秒が欠落している可能性があります。会議を再開して続行してください。',
    501: '録音サーバーとの接続が中断されました。受信済みの文字起こしは保存されています。会議を再開して続行してください。',
    510: '録音サーバーが録音設定を認証できませんでした。サーバー設定を確認して、もう一度お試しください。',
    511: '録音サーバーを現在利用できません。しばらくしてからもう一度お試しください。',
    512: '録音サーバーからの応答がタイムアウトしました。もう一度お試しください。',
    513: '録音サーバーでエラーが発生したため、会議を続行できませんでした。',
    514: '録音サーバーの利用上限に達しました。会議を続行する前に、管理者に利用枠の追加を依頼してください。',
    520: '録音サーバーがアップロードされた音声ファイルを処理できませんでした。',
    521: '録音サーバーで音声ファイルの処理がタイムアウトしました。',
    530: '音声キャプチャの権限が拒否されたか、15秒以内に応答がありませんでした。ブラウザまたはアプリでマイクや音声ソースへのアクセスを許可してから、会議を再開してください。',
    531: '音声入力デバイスが見つかりません。マイクまたは仮想音声デバイスを接続してから、会議を再開してください。',
    532: '音声入力デバイスを読み取れません。他のアプリでの使用を終了し、デバイスを再接続してから、会議を再開してください。',
    533: '選択した音声入力は利用できないか、録音要件を満たしていません。別の入力デバイスを選択してから、会議を再開してください。',
    599: '不明な録音エラーが発生しました。',
  },
  captureDeniedInApp:
    '音声キャプチャの権限が拒否されたか、15秒以内に応答がありませんでした。端末の設定でVelmioアプリにマイクへのアクセスを許可してから、会議を再開してください。',
  permissionDenied: {
    web: '音声へのアクセスが拒否されました。ブラウザで入力デバイスへのアクセスを許可して、もう一度お試しください。',
    app: '音声へのアクセスが拒否されました。端末の設定でVelmioアプリにマイクへのアクセスを許可して、もう一度お試しください。',
  },
  recordingServer: '録音サーバー',
  waiting: '待機中',
};

/**
 * Code 530 has two sentences in each language: `errors[530]` for the browser and
 * `captureDeniedInApp` for the phone app. Both write out the 15 seconds as plain words, so a
 * different waiting time has to be changed by hand in six places. The keys `web` and `app` are
 * looked up directly by the platform's name and must keep matching it.
 */
const vi: typeof en = {
  errors: {
    500: 'Server đã khởi động lại khi cuộc họp đang diễn ra. Hệ thống đã kết thúc cuộc họp và lưu transcript hiện có vào tri thức dự án; có thể mất khoảng 10 giây transcript cuối. Hãy resume lại cuộc họp để tiếp tục.',
    501: 'Kết nối đến Máy chủ ghi âm đã bị gián đoạn. Hệ thống đã lưu transcript nhận được đến thời điểm hiện tại. Hãy resume lại cuộc họp để tiếp tục.',
    510: 'Máy chủ ghi âm không thể xác thực cấu hình ghi âm. Hãy kiểm tra cấu hình server và thử lại.',
    511: 'Máy chủ ghi âm hiện không khả dụng. Hãy thử lại sau ít phút.',
    512: 'Máy chủ ghi âm phản hồi quá thời gian cho phép. Hãy thử lại.',
    513: 'Máy chủ ghi âm gặp lỗi và không thể tiếp tục cuộc họp.',
    514: 'Hạn mức sử dụng của Máy chủ ghi âm đã hết. Vui lòng liên hệ quản trị viên để bổ sung hạn mức trước khi tiếp tục cuộc họp.',
    520: 'Máy chủ ghi âm không thể xử lý file audio đã tải lên.',
    521: 'Máy chủ ghi âm xử lý file audio quá thời gian cho phép.',
    530: 'Quyền thu âm đã bị từ chối hoặc không có phản hồi trong 15 giây. Hãy cho phép trình duyệt hoặc ứng dụng truy cập microphone/nguồn âm thanh, sau đó tiếp tục cuộc họp.',
    531: 'Không tìm thấy thiết bị âm thanh đầu vào. Hãy kết nối microphone hoặc thiết bị âm thanh ảo, sau đó tiếp tục cuộc họp.',
    532: 'Không thể đọc thiết bị âm thanh đầu vào. Hãy đóng ứng dụng khác đang sử dụng thiết bị, kết nối lại rồi tiếp tục cuộc họp.',
    533: 'Thiết bị âm thanh đã chọn không còn khả dụng hoặc không đáp ứng yêu cầu thu âm. Hãy chọn thiết bị đầu vào khác rồi tiếp tục cuộc họp.',
    599: 'Đã xảy ra lỗi ghi âm chưa xác định.',
  },
  captureDeniedInApp:
    'Quyền thu âm đã bị từ chối hoặc không có phản hồi trong 15 giây. Hãy cấp quyền microphone cho ứng dụng Velmio trong Cài đặt của điện thoại, sau đó tiếp tục cuộc họp.',
  permissionDenied: {
    web: 'Quyền truy cập âm thanh đã bị từ chối. Hãy cho phép trình duyệt sử dụng thiết bị đầu vào và thử lại.',
    app: 'Quyền truy cập âm thanh đã bị từ chối. Hãy cấp quyền microphone cho ứng dụng Velmio trong Cài đặt của điện thoại rồi thử lại.',
  },
  recordingServer: 'Máy chủ ghi âm',
  waiting: 'Đang chờ',
};

/**
 * Functions index this by the interface language on each call and keep no sentence, so a changed
 * language shows in the next call.
 */
export const recordingErrorTexts: Texts<typeof en> = { en, ja, vi };
