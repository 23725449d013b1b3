import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  meetings: 'Meetings',
  documents: 'Documents',
  subprojects: 'Subprojects',
  members: 'Members',
  contributions: 'Contributions',
  summary: 'Summary',
  schedule: 'Schedule',
  presentation: 'Presentation',
  studio: 'Studio',
  settings: 'Settings',
};

export const tabLabels: Texts<typeof en> = {
  en,
  ja: {
    meetings: '会議',
    documents: '資料',
    // It may break after サブ: the rail is too narrow for the whole word.
    subprojects: 'サブ\u200bプロジェクト',
    members: 'メンバー',
    contributions: '提案',
    summary: '要約',
    schedule: 'スケジュール',
    presentation: 'プレゼン',
    studio: 'Studio',
    settings: '設定',
  },
  vi: {
    meetings: 'Meeting',
    documents: 'Tài liệu',
    subprojects: 'Hạng mục',
    members: 'Thành viên',
    contributions: 'Đóng góp',
    summary: 'Tóm tắt',
    schedule: 'Tiến độ',
    presentation: 'Thuyết trình',
    studio: 'Thiết kế',
    settings: 'Cài đặt',
  },
};
