import { resolveLanguage, type Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  description: 'Sentence break time, sensitivity and response priority while speaking',
  delay: 'Wait',
  sensitivity: 'Sensitivity',
  level: 'Priority',
};

export type EndpointTuningCopy = typeof en;

const texts: Texts<EndpointTuningCopy> = {
  en,
  ja: {
    description: '話し終わりの待ち時間、感度、応答の優先度を設定します',
    delay: '待機',
    sensitivity: '感度',
    level: '優先レベル',
  },
  vi: {
    description: 'Cài đặt thời gian ngắt câu, độ nhạy, mức ưu tiên phản hồi khi nói',
    delay: 'Chờ',
    sensitivity: 'Độ nhạy',
    level: 'Mức ưu tiên',
  },
};

export const endpointTuningCopy = (language: string): EndpointTuningCopy =>
  texts[resolveLanguage(language)];
