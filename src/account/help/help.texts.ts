/*
 * Holds the wording of the help page in three languages, and components pick one set by language,
 * as SupportChat does. The English object gives the shape, and the other two are checked against
 * it by type.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

/**
 * Without `as const` the values have the type string, so a translation may differ in wording but
 * not in its keys. A key added here must be added to the others before the program type-checks.
 */
const en = {
  title: 'Help & support',
  subtitle: 'Ask the AI assistant or browse quick answers.',
  back: 'Back',
  supportTab: 'Support',
  faqTab: 'FAQ',
  assistantTitle: 'Website assistant',
  assistantSubtitle:
    'Ask about how to use projects, meetings, documents, schedules, Studio, and Presentation.',
  assistantGreeting: 'Hi, I can help you learn how to use Velmio. What would you like to ask?',
  assistantPlaceholder: 'Type your question...',
  assistantSend: 'Send message',
  assistantThinking: 'Answering...',
  assistantError: 'I could not reach the FAQ assistant. Please try again.',
  assistantSuggestions: [
    'How do I create a project?',
    'How do I create a live meeting?',
    'How do I upload documents?',
    'How do I change one word’s color in a slide?',
  ],
  searchLabel: 'Search FAQ',
  searchPlaceholder: 'Search by feature or question',
  noResultsTitle: 'No matching answer',
  noResultsBody: 'Try another keyword such as meeting, document, schedule, or design.',
};

/**
 * The type doesn't fix the number of assistantSuggestions, so a missing one would go unnoticed.
 */
const ja: typeof en = {
  title: 'ヘルプとサポート',
  subtitle: 'AIアシスタントに質問するか、よくある質問をご覧ください。',
  back: '戻る',
  supportTab: 'サポート',
  faqTab: 'よくある質問',
  assistantTitle: 'Webサイトアシスタント',
  assistantSubtitle:
    'プロジェクト、会議、文書、スケジュール、Studio、Presentation の使い方を質問できます。',
  assistantGreeting: 'こんにちは。Velmio の使い方をご案内します。何を知りたいですか？',
  assistantPlaceholder: '質問を入力...',
  assistantSend: '送信',
  assistantThinking: '回答中...',
  assistantError: 'FAQアシスタントに接続できませんでした。もう一度お試しください。',
  assistantSuggestions: [
    'プロジェクトを作成するには？',
    'ライブ会議を作成するには？',
    '文書をアップロードするには？',
    'スライドの一部の文字色を変えるには？',
  ],
  searchLabel: 'FAQを検索',
  searchPlaceholder: '機能名や質問で検索',
  noResultsTitle: '一致する回答がありません',
  noResultsBody: 'meeting、document、schedule、design など別のキーワードを試してください。',
};

/**
 * Each suggestion is both the label of a button and the question that is sent, word for word, so
 * it must make sense on its own.
 */
const vi: typeof en = {
  title: 'Trợ giúp & hỗ trợ',
  subtitle: 'Hỏi trợ lý AI hoặc xem nhanh các câu trả lời.',
  back: 'Quay lại',
  supportTab: 'Hỗ trợ',
  faqTab: 'Các câu hỏi thường gặp',
  assistantTitle: 'Trợ lý website',
  assistantSubtitle:
    'Hỏi cách dùng project, cuộc họp, tài liệu, lịch trình, Studio và Presentation.',
  assistantGreeting: 'Xin chào, mình có thể hướng dẫn bạn cách dùng Velmio. Bạn muốn hỏi gì nào?',
  assistantPlaceholder: 'Nhập câu hỏi...',
  assistantSend: 'Gửi tin nhắn',
  assistantThinking: 'Đang trả lời...',
  assistantError: 'Không thể kết nối trợ lý FAQ. Bạn thử lại nhé.',
  assistantSuggestions: [
    'Tạo project như thế nào?',
    'Làm sao để tạo cuộc họp?',
    'Upload tài liệu ở đâu?',
    'Làm sao đổi màu một từ trong slide?',
  ],
  searchLabel: 'Tìm câu hỏi',
  searchPlaceholder: 'Tìm theo tính năng hoặc câu hỏi',
  noResultsTitle: 'Không tìm thấy câu trả lời',
  noResultsBody: 'Thử từ khóa khác như cuộc họp, tài liệu, lịch trình hoặc thiết kế.',
};

/**
 * Indexed directly by the current language, with no fallback to English.
 */
export const helpTexts: Texts<typeof en> = { en, ja, vi };
