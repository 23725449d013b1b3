import type { Texts } from '../foundation/ui_language/uiLanguage';

const en = {
  button: 'Chat',
  title: 'Project AI',
  subtitle: 'Ask anything about this project.',
  placeholder: 'Ask about meetings, status, goals...',
  empty: 'Hello, what would you like to ask about this project?',
  error: 'Could not get an answer right now.',
  sources: 'Sources',
  send: 'Send',
  unavailable: 'The chat could not be opened. Check your connection and try again.',
};

const ja: typeof en = {
  button: 'チャット',
  title: 'Project AI',
  subtitle: 'このプロジェクトについて何でも質問できます。',
  placeholder: '会議、進捗、要件について質問...',
  empty: 'こんにちは。このプロジェクトについて何を質問しますか？',
  error: '今は回答を取得できませんでした。',
  sources: '参照元',
  send: '送信',
  unavailable: 'チャットを開けませんでした。接続を確認して、もう一度お試しください。',
};

const vi: typeof en = {
  button: 'Chat',
  title: 'Project AI',
  subtitle: 'Hỏi bất kỳ thông tin nào về dự án này.',
  placeholder: 'Hỏi về meeting, tiến độ, mục tiêu...',
  empty: 'Xin chào, bạn muốn hỏi gì về dự án này?',
  error: 'Hiện chưa lấy được câu trả lời.',
  sources: 'Nguồn',
  send: 'Gửi',
  unavailable: 'Không mở được chat. Hãy kiểm tra kết nối rồi thử lại.',
};

export const projectChatTexts: Texts<typeof en> = { en, ja, vi };

/** Alike in every language. */
export const thinkingLabel = 'Thinking...';
