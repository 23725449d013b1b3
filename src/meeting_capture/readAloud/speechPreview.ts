export type VoiceChoice = { language: string; voice: string };
export type VoiceSample = VoiceChoice & { text: string };

const samples: Partial<Record<string, string>> = {
  ja: 'これは翻訳読み上げ機能のサンプル音声です。',
  vi: 'Đây là giọng đọc của tính năng đọc bản dịch',
};

export const ttsSampleText = (language: string): string =>
  samples[language.trim().toLowerCase()] ?? 'This is a sample voice for spoken translations.';

/**
 * Lets the user hear voices. One preview at a time: a new one ends the one before, and stopping ends
 * a whole sequence. What is stopped before its sound has come fails with an "AbortError"; what is
 * stopped while it sounds just completes.
 */
export class SpeechPreview {
  /** Completes when the sample was heard. */
  readonly previewTtsVoice = (_sample: VoiceSample): Promise<true> =>
    Promise.reject(new Error('TTS preview is unavailable.'));

  /** The sample sentence of each language, one after the other. */
  readonly previewTtsVoices = (_voices: readonly VoiceChoice[]): Promise<void> =>
    Promise.reject(new Error('TTS preview is unavailable.'));

  readonly stopTtsPreview = (): void => {};
}

export const speechPreview = new SpeechPreview();
