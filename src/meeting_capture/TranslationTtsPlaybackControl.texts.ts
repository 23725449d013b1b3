/*
 * Holds the words of the read-aloud control in English, Japanese and Vietnamese. The English
 * object sets the keys, and the control picks one language and then looks up the status line by
 * key.
 */
import type { Texts } from '../foundation/ui_language/uiLanguage';

const en = {
  reading: 'Speaking translation',
  paused: 'Paused',
  noSpeech: 'No voice available',
  waiting: 'Waiting for translation...',
  pause: 'Pause translation audio',
  resume: 'Speak the latest translation',
  activate: 'Tap Play to enable audio',
  silentMode: 'Turn off Silent Mode to hear audio',
  volume: 'Translation volume',
  slower: 'Decrease speaking speed',
  faster: 'Increase speaking speed',
};

/**
 * `typeof en` demands the same keys with any strings as values, so a text that is added in English
 * but forgotten here fails the type check.
 */
const ja: typeof en = {
  reading: '翻訳を読み上げ中',
  paused: '一時停止中',
  noSpeech: '音声を取得できません',
  waiting: '翻訳を待機中...',
  pause: '翻訳の読み上げを一時停止',
  resume: '最新の翻訳を読み上げる',
  activate: '再生を押して音声を有効にしてください',
  silentMode: '音声を聞くにはサイレントモードを解除してください',
  volume: '翻訳音声の音量',
  slower: '読み上げ速度を下げる',
  faster: '読み上げ速度を上げる',
};

const vi: typeof en = {
  reading: 'Đang đọc bản dịch',
  paused: 'Đã tạm dừng',
  noSpeech: 'Không có giọng đọc',
  waiting: 'Đang chờ bản dịch...',
  pause: 'Tạm dừng đọc bản dịch',
  resume: 'Đọc bản dịch mới nhất',
  activate: 'Chạm Play để bật âm thanh',
  silentMode: 'Hãy tắt Silent Mode để nghe',
  volume: 'Âm lượng bản dịch',
  slower: 'Giảm tốc độ đọc',
  faster: 'Tăng tốc độ đọc',
};

/**
 * The keys are the language codes by which the control picks its texts, after `resolveLanguage`
 * has turned the interface language into one of them.
 */
export const translationTtsPlaybackControlTexts: Texts<typeof en> = { en, ja, vi };
