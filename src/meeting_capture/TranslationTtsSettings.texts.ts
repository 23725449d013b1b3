/*
 * Holds the words of the read-aloud settings in English, Japanese and Vietnamese. They cover the
 * switch, the voice fields, the preview and the notices for a failed catalogue, an unsupported
 * language and Silent Mode.
 */
import type { Texts } from '../foundation/ui_language/uiLanguage';

const en = {
  title: 'Speak translation',
  description: 'Play translated text as speech as soon as it is ready.',
  readLanguage: 'Speaking language',
  voice: 'Voice',
  preview: 'Preview',
  playing: 'Playing',
  previewUnavailable: 'Could not play the voice preview.',
  silentMode: 'Turn off Silent Mode on this device to hear spoken translations.',
  loading: 'Loading languages and voices...',
  unavailable: 'Could not load voices from the TTS server.',
  unsupported: 'TTS does not support the selected translation language.',
};

/**
 * Typed by the English texts, so a missing or misspelt key is a type error and not an empty place
 * on the screen.
 */
const ja: typeof en = {
  title: '翻訳を読み上げる',
  description: '翻訳が利用可能になり次第、音声で再生します。',
  readLanguage: '読み上げ言語',
  voice: '音声',
  preview: '試聴',
  playing: '再生中',
  previewUnavailable: '音声サンプルを再生できません。',
  silentMode: 'この端末では、音声を再生するためにサイレントモードを解除してください。',
  loading: '言語と音声を読み込み中...',
  unavailable: 'TTSサーバーから音声一覧を取得できません。',
  unsupported: '選択した翻訳言語はTTSでサポートされていません。',
};

const vi: typeof en = {
  title: 'Đọc bản dịch',
  description: 'Phát bản dịch bằng giọng nói ngay khi nội dung sẵn sàng.',
  readLanguage: 'Ngôn ngữ đọc',
  voice: 'Giọng đọc',
  preview: 'Nghe thử',
  playing: 'Đang phát',
  previewUnavailable: 'Không thể phát giọng đọc thử.',
  silentMode: 'Thiết bị này cần tắt Silent Mode để phát giọng đọc.',
  loading: 'Đang tải ngôn ngữ và giọng đọc...',
  unavailable: 'Không tải được danh sách giọng đọc từ TTS server.',
  unsupported: 'TTS chưa hỗ trợ ngôn ngữ dịch đã chọn.',
};

/**
 * `Texts` ties the three objects to the interface languages; the settings read one of them through
 * the resolved language code.
 */
export const translationTtsSettingsTexts: Texts<typeof en> = { en, ja, vi };
