import type { Texts } from '../../foundation/ui_language/uiLanguage';
import type { DocumentProblem } from './MeetingDraft';

export const documentProblemTexts: Texts<Record<DocumentProblem, string>> = {
  en: {
    blank: 'Text document requires a name and content.',
    half_typed: 'Text document needs both a name and content.',
    not_loaded: 'Could not load project documents.',
  },
  ja: {
    blank: '手入力の資料には名前と内容が必要です。',
    half_typed: '手入力の資料には名前と内容の両方が必要です。',
    not_loaded: 'プロジェクト資料を読み込めませんでした。',
  },
  vi: {
    blank: 'Tài liệu nhập tay cần có tên và nội dung.',
    half_typed: 'Tài liệu nhập tay cần có cả tên và nội dung.',
    not_loaded: 'Không tải được danh sách tài liệu dự án.',
  },
};
