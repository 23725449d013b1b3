import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  host: 'host',
  guest: 'Share guest',
  member: 'Project member',
  joined: (time: string) => `Joined ${time}`,
  accept: 'Accept',
  acceptGuest: (name: string) => `Accept ${name}`,
  reject: 'Reject',
  rejectGuest: (name: string) => `Reject ${name}`,
};

export const participantCardTexts: Texts<typeof en> = {
  en,
  ja: {
    host: '主催者',
    guest: '共有リンクのゲスト',
    member: 'プロジェクトメンバー',
    joined: (time) => `参加 ${time}`,
    accept: '承認',
    acceptGuest: (name) => `${name}さんを承認`,
    reject: '拒否',
    rejectGuest: (name) => `${name}さんを拒否`,
  },
  vi: {
    host: 'chủ phòng',
    guest: 'Khách mời link share',
    member: 'Thành viên dự án',
    joined: (time) => `Tham gia ${time}`,
    accept: 'Duyệt',
    acceptGuest: (name) => `Duyệt ${name}`,
    reject: 'Từ chối',
    rejectGuest: (name) => `Từ chối ${name}`,
  },
};
