/*
 * Holds the chat panel's wording in three languages, from which the panel picks by the user's
 * language.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  placeholder: 'Type your question...',
  send: 'Send',
  empty: 'Ask a question about this meeting.',
  error: 'Could not answer right now. Please try again.',
  truncated: 'This meeting is long, so the answer is based only on its most recent part.',
};

/**
 * `typeof en` fixes the keys but leaves each value any string, so a translation that lacks a text
 * does not compile.
 */
const ja: typeof en = {
  placeholder: '質問を入力してください...',
  send: '送信',
  empty: 'この会議の内容について質問できます。',
  error: '現在回答できません。もう一度お試しください。',
  truncated: '会議が長いため、直近の内容のみを基に回答しています。',
};

const vi: typeof en = {
  placeholder: 'Nhập câu hỏi của bạn...',
  send: 'Gửi',
  empty: 'Đặt câu hỏi về nội dung cuộc họp này.',
  error: 'Không thể trả lời ngay bây giờ. Vui lòng thử lại.',
  truncated: 'Cuộc họp khá dài nên câu trả lời chỉ dựa vào phần gần đây nhất.',
};

export const meetingChatTexts: Texts<typeof en> = { en, ja, vi };
