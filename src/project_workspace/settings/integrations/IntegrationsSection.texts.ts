/*
 * Holds the wording of the chatbot settings in three languages, with English as the type for the
 * other two. Besides labels it carries a title, a description and a greeting for the chat itself,
 * which IntegrationsSection shows as placeholders, so an empty field displays the text that stands
 * in for it.
 */
import type { Texts } from '../../../foundation/ui_language/uiLanguage';

const en = {
  integrationTitle: 'Integrations',
  integrationDescription: 'Set up the chat that answers questions about this project.',
  integrationChatbotTitle: 'Project chatbot',
  integrationChatbotDescription:
    'Members can ask it about the documents and meetings of this project.',
  integrationChatbotTitleLabel: 'Chat title',
  integrationChatbotDescLabel: 'Chat description',
  integrationChatbotDefaultMsgLabel: 'Greeting',
  /** The chat's own texts, which stand in for empty ones. */
  chatTitle: 'Project AI',
  chatDescription: 'Ask anything about this project.',
  chatGreeting: 'Hello, what would you like to ask about this project?',
  integrationSave: 'Save integrations',
};

/**
 * The type makes each English key required here, so a text left out of the translation is a
 * compile error rather than a blank label.
 */
const ja: typeof en = {
  integrationTitle: '連携',
  integrationDescription: 'プロジェクトについての質問に答えるチャットを設定します。',
  integrationChatbotTitle: 'プロジェクトチャットボット',
  integrationChatbotDescription: 'メンバーがプロジェクトの資料や会議について質問できます。',
  integrationChatbotTitleLabel: 'チャットのタイトル',
  integrationChatbotDescLabel: 'チャットの説明',
  integrationChatbotDefaultMsgLabel: '最初のメッセージ',
  chatTitle: 'Project AI',
  chatDescription: 'このプロジェクトについて何でも質問できます。',
  chatGreeting: 'こんにちは。このプロジェクトについて何を質問しますか？',
  integrationSave: '連携設定を保存',
};

/**
 * chatTitle is "Project AI" in all three languages, so that default doesn't change with the
 * language, unlike the description and the greeting.
 */
const vi: typeof en = {
  integrationTitle: 'Tích hợp',
  integrationDescription: 'Thiết lập chat trả lời câu hỏi về dự án này.',
  integrationChatbotTitle: 'Chatbot dự án',
  integrationChatbotDescription: 'Thành viên có thể hỏi về tài liệu và cuộc họp của dự án.',
  integrationChatbotTitleLabel: 'Tiêu đề chat',
  integrationChatbotDescLabel: 'Mô tả chat',
  integrationChatbotDefaultMsgLabel: 'Lời chào',
  chatTitle: 'Project AI',
  chatDescription: 'Hỏi bất kỳ thông tin nào về dự án này.',
  chatGreeting: 'Xin chào, bạn muốn hỏi gì về dự án này?',
  integrationSave: 'Lưu tích hợp',
};

export const integrationsSectionTexts: Texts<typeof en> = { en, ja, vi };
