import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Voice recognition settings',
  hint: 'Adjust if transcript keeps cutting off early or translation goes missing.',
  optional: 'Optional',
  delayLabel: 'Max wait after speech stops (ms)',
  delayHint: 'Increase to wait longer through mid-sentence pauses before ending the utterance.',
  sensitivityLabel: 'Endpoint sensitivity',
  sensitivityHint: 'Lower it for slow speakers or frequent mid-sentence pauses.',
  levelLabel: 'Low-latency priority level',
  levelHint: 'Higher gives faster results but splits utterances more and may reduce accuracy.',
  reset: 'Reset to default',
};

const ja: typeof en = {
  title: '音声認識の設定',
  hint: '文字起こしが早く区切られたり翻訳が抜けたりする場合に調整してください。',
  optional: '任意',
  delayLabel: '発話停止後の最大待機時間 (ms)',
  delayHint: '長くすると、文の途中で間が空いても早く区切られにくくなります。',
  sensitivityLabel: '区切りの感度',
  sensitivityHint: '話すのが遅い、または途中で間が空く場合はマイナス側に。',
  levelLabel: '低遅延優先レベル',
  levelHint: '上げると結果は速くなりますが、区切りが増え精度が下がることがあります。',
  reset: 'デフォルトに戻す',
};

const vi: typeof en = {
  title: 'Cài đặt nhận diện giọng nói',
  hint: 'Chỉnh khi transcript hay bị cắt câu sớm hoặc dịch bị mất.',
  optional: 'Không bắt buộc',
  delayLabel: 'Thời gian chờ tối đa khi ngừng nói (ms)',
  delayHint: 'Tăng để chờ lâu hơn khi người nói ngừng giữa câu, tránh bị cắt câu sớm.',
  sensitivityLabel: 'Độ nhạy chốt câu',
  sensitivityHint: 'Giảm (về phía âm) nếu người nói chậm hoặc hay ngừng giữa câu.',
  levelLabel: 'Mức ưu tiên phản hồi nhanh',
  levelHint: 'Tăng để có kết quả nhanh hơn, nhưng dễ tách câu và giảm độ chính xác.',
  reset: 'Khôi phục mặc định',
};

export const endpointTuningFieldsTexts: Texts<typeof en> = { en, ja, vi };
