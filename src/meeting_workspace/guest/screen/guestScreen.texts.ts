import type { Texts } from '../../../foundation/ui_language/uiLanguage';

/** Texts that only guests read. All others are those of the members' screen. */
const en = {
  joinTitle: 'Enter your name to join',
  joinHint: 'The meeting host must approve you before you can view the live transcript.',
  yourName: 'Your name',
  summaryLanguage: 'Summary language',
  summaryLanguageHint: 'Choose the language for meeting summaries.',
  join: 'Request to join',
  nameMissing: 'Enter your name to join.',
  waitingText:
    'When the host accepts your request, this page will open the transcript automatically.',
  waitingRoomFailed: 'Could not connect to the waiting room. Reload the page.',

  shareSettings: 'Share settings',
  ended: 'The meeting has ended. The transcript below is what was received.',
  live: 'LIVE MEETING',
  connecting: 'CONNECTING',
  controls: 'Shared meeting controls',
  stopFollowing: 'Disable auto-scroll',
  follow: 'Enable auto-scroll',
  settingsHint: 'Only applies to your shared viewing session.',
  done: 'Done',

  status: 'Status',
  noSummary: 'No meeting summary yet.',
  noParticipants: 'No participants yet.',
  waitingForTranscript: 'Waiting for transcript...',
  nothingReceived: 'This page has received no transcript.',
  lineLost: 'Connecting',
  noMatch: {
    phone: 'No transcript matches this search.',
    desktop: 'No transcript matches this filter.',
  },
};

const ja: typeof en = {
  joinTitle: '名前を入力して参加',
  joinHint: '主催者が承認するとライブ文字起こしを閲覧できます。',
  yourName: 'あなたの名前',
  summaryLanguage: '要約言語',
  summaryLanguageHint: '要約を表示する言語を選択します。',
  join: '参加リクエストを送信',
  nameMissing: '参加するには名前を入力してください。',
  waitingText: '主催者が承認すると、このページに文字起こしが自動表示されます。',
  waitingRoomFailed: '待機室に接続できません。ページを再読み込みしてください。',

  shareSettings: '共有設定',
  ended: '会議は終了しました。以下は受信済みの文字起こしです。',
  live: 'リアルタイム表示中',
  connecting: '接続中',
  controls: '共有コントロール',
  stopFollowing: '自動スクロールを停止',
  follow: '自動スクロールを開始',
  settingsHint: 'この共有ビューにのみ適用されます。',
  done: '完了',

  status: 'ステータス',
  noSummary: '要約はまだありません。',
  noParticipants: '参加者はいません。',
  waitingForTranscript: '文字起こしを待機中...',
  nothingReceived: 'このページは文字起こしを受信していません。',
  lineLost: '接続中',
  noMatch: {
    phone: '一致する文字起こしがありません。',
    desktop: '一致する文字起こしがありません。',
  },
};

const vi: typeof en = {
  joinTitle: 'Nhập tên để tham gia',
  joinHint: 'Người tạo cuộc họp sẽ duyệt trước khi bạn xem transcript trực tiếp.',
  yourName: 'Tên của bạn',
  summaryLanguage: 'Ngôn ngữ tóm tắt',
  summaryLanguageHint: 'Chọn ngôn ngữ bạn muốn xem phần tóm tắt.',
  join: 'Gửi yêu cầu tham gia',
  nameMissing: 'Hãy nhập tên để tham gia.',
  waitingText: 'Khi người tạo cuộc họp duyệt, trang này sẽ tự động mở transcript.',
  waitingRoomFailed: 'Không thể kết nối phòng chờ. Hãy tải lại trang.',

  shareSettings: 'Cài đặt share',
  ended: 'Cuộc họp đã kết thúc. Transcript bên dưới là nội dung đã nhận được.',
  live: 'ĐANG XEM TRỰC TIẾP',
  connecting: 'ĐANG KẾT NỐI',
  controls: 'Điều khiển bản chia sẻ',
  stopFollowing: 'Tắt tự cuộn',
  follow: 'Bật tự cuộn',
  settingsHint: 'Áp dụng riêng cho phiên xem share của bạn.',
  done: 'Xong',

  status: 'Trạng thái',
  noSummary: 'Chưa có tóm tắt cuộc họp.',
  noParticipants: 'Chưa có người tham gia.',
  waitingForTranscript: 'Đang chờ transcript...',
  nothingReceived: 'Trang này chưa nhận được transcript nào.',
  lineLost: 'Đang kết nối',
  noMatch: {
    phone: 'Không có transcript phù hợp.',
    desktop: 'Không có transcript phù hợp.',
  },
};

export const guestScreenTexts: Texts<typeof en> = { en, ja, vi };
