import type { Texts } from '../../../foundation/ui_language/uiLanguage';

const en = {
  projectContextTitle: 'Default meeting context',
  projectContextDescription:
    'New meetings of this project start with this context. It helps to recognize names and terms.',
  projectContextTopicLabel: 'Topic',
  projectContextDomainLabel: 'Domain',
  projectContextNoteLabel: 'Narrative background',
  projectContextNotePlaceholder:
    'Example: customer wants a CRM dashboard, focus on billing and reporting terms...',
  projectContextHelp:
    'These values are only used as defaults. Members can still edit them before creating each meeting.',
  projectContextSave: 'Save context',
};

const ja: typeof en = {
  projectContextTitle: '会議コンテキストの既定値',
  projectContextDescription:
    'このプロジェクトの新しい会議に最初から設定されます。固有名詞や専門用語の認識に役立ちます。',
  projectContextTopicLabel: 'トピック',
  projectContextDomainLabel: 'ドメイン',
  projectContextNoteLabel: '背景メモ',
  projectContextNotePlaceholder:
    '例: 顧客はCRMダッシュボードを希望。請求・レポート関連用語を重視...',
  projectContextHelp: 'これは既定値です。各会議を作成する前にメンバーが編集できます。',
  projectContextSave: 'コンテキストを保存',
};

const vi: typeof en = {
  projectContextTitle: 'Ngữ cảnh mặc định cho cuộc họp',
  projectContextDescription:
    'Các cuộc họp mới của dự án sẽ bắt đầu với ngữ cảnh này, giúp nhận diện đúng tên riêng và thuật ngữ.',
  projectContextTopicLabel: 'Chủ đề',
  projectContextDomainLabel: 'Lĩnh vực',
  projectContextNoteLabel: 'Ghi chú bổ sung',
  projectContextNotePlaceholder:
    'Ví dụ: khách hàng cần dashboard CRM, chú ý thuật ngữ hóa đơn và báo cáo...',
  projectContextHelp:
    'Đây chỉ là giá trị mặc định. Khi tạo từng cuộc họp, người dùng vẫn có thể sửa lại.',
  projectContextSave: 'Lưu ngữ cảnh',
};

export const contextSectionTexts: Texts<typeof en> = { en, ja, vi };
