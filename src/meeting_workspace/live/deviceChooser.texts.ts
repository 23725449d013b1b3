import type { Texts } from '../../foundation/ui_language/uiLanguage';

export const chooseDeviceFirst: Texts<string> = {
  en: 'Choose an audio driver to continue the meeting.',
  ja: '会議を続けるには音声入力を選択してください。',
  vi: 'Hãy chọn driver audio để tiếp tục cuộc họp.',
};
