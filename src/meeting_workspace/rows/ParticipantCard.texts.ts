import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  host: 'host',
  guest: 'Share guest',
  member: 'Project member',
  joined: (time: string) => `Joined ${time}`,
  accept: 'Accept',
  reject: 'Reject',
};

export const participantCardTexts: Texts<typeof en> = {
  en,
  ja: {
    host: '主催者',
    guest: '共有リンクのゲスト',
    member: 'プロジェクトメンバー',
    joined: (time) => `参加 ${time}`,
    accept: '承認',
    reject: '拒否',
  },
  vi: {
    host: 'chủ phòng',
    guest: 'Khách mời link share',
    member: 'Thành viên dự án',
    joined: (time) => `Tham gia ${time}`,
    accept: 'Duyệt',
    reject: 'Từ chối',
  },
};
