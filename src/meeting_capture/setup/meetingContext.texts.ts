import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';

/** The English label of a topic or domain is the value that is stored and sent. */
export const meetingTopics = [
  'Meeting',
  'Online Class',
  'Webinar',
  'Job Interview',
  'Customer Support',
  'Presentation',
  'Movie',
  'Other',
] as const;

export const meetingDomains = [
  'Information Technology (IT)',
  'Software Engineering',
  'Artificial Intelligence (AI)',
  'Healthcare / Medical',
  'Finance & Banking',
  'E-commerce',
  'Digital Marketing',
  'Education',
  'Entertainment',
  'Sports',
  'Travel & Tourism',
  'Food & Beverage (F&B)',
  'Consumer Electronics',
  'Automotive',
  'Manufacturing',
  'Real Estate',
  'Legal',
  'Other',
] as const;

export type MeetingTopic = (typeof meetingTopics)[number];
export type MeetingDomain = (typeof meetingDomains)[number];

/** A value is its own English label. */
export type ContextLabels<Value extends string> = Record<
  Exclude<UiLanguage, 'en'>,
  Record<Value, string>
>;

export const topicLabels: ContextLabels<MeetingTopic> = {
  ja: {
    Meeting: '会議',
    'Online Class': 'オンライン授業',
    Webinar: 'ウェビナー',
    'Job Interview': '採用面接',
    'Customer Support': 'カスタマーサポート',
    Presentation: 'プレゼンテーション',
    Movie: '映画',
    Other: 'その他',
  },
  vi: {
    Meeting: 'Cuộc họp',
    'Online Class': 'Lớp học trực tuyến',
    Webinar: 'Hội thảo trực tuyến',
    'Job Interview': 'Phỏng vấn tuyển dụng',
    'Customer Support': 'Hỗ trợ khách hàng',
    Presentation: 'Thuyết trình',
    Movie: 'Phim',
    Other: 'Khác',
  },
};

export const domainLabels: ContextLabels<MeetingDomain> = {
  ja: {
    'Information Technology (IT)': '情報技術 (IT)',
    'Software Engineering': 'ソフトウェア開発',
    'Artificial Intelligence (AI)': '人工知能 (AI)',
    'Healthcare / Medical': '医療・ヘルスケア',
    'Finance & Banking': '金融・銀行',
    'E-commerce': 'Eコマース',
    'Digital Marketing': 'デジタルマーケティング',
    Education: '教育',
    Entertainment: 'エンターテインメント',
    Sports: 'スポーツ',
    'Travel & Tourism': '旅行・観光',
    'Food & Beverage (F&B)': '飲食 (F&B)',
    'Consumer Electronics': '家電・コンシューマー電子機器',
    Automotive: '自動車',
    Manufacturing: '製造',
    'Real Estate': '不動産',
    Legal: '法務',
    Other: 'その他',
  },
  vi: {
    'Information Technology (IT)': 'Công nghệ thông tin (IT)',
    'Software Engineering': 'Kỹ thuật phần mềm',
    'Artificial Intelligence (AI)': 'Trí tuệ nhân tạo (AI)',
    'Healthcare / Medical': 'Y tế / Sức khỏe',
    'Finance & Banking': 'Tài chính & ngân hàng',
    'E-commerce': 'Thương mại điện tử',
    'Digital Marketing': 'Marketing số',
    Education: 'Giáo dục',
    Entertainment: 'Giải trí',
    Sports: 'Thể thao',
    'Travel & Tourism': 'Du lịch',
    'Food & Beverage (F&B)': 'Ẩm thực & đồ uống (F&B)',
    'Consumer Electronics': 'Điện tử tiêu dùng',
    Automotive: 'Ô tô',
    Manufacturing: 'Sản xuất',
    'Real Estate': 'Bất động sản',
    Legal: 'Pháp lý',
    Other: 'Khác',
  },
};

const en = {
  summaryTitle: 'Summary note',
  editTitle: 'Edit note',
  endMeetingDescription:
    'Enter a meeting summary note, then tap End meeting to finish this meeting.',
};

export const noteEditorCopy: Texts<typeof en> = {
  en,
  ja: {
    summaryTitle: '総括メモ',
    editTitle: 'メモを編集',
    endMeetingDescription:
      '会議の総括メモを入力し、「終了する」を押してこの会議を終了してください。',
  },
  vi: {
    summaryTitle: 'Ghi chú tổng kết',
    editTitle: 'Sửa ghi chú',
    endMeetingDescription:
      'Nhập ghi chú tổng kết cuộc họp, sau đó bấm kết thúc để kết thúc cuộc họp này',
  },
};
