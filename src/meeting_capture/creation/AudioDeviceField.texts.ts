import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  label: 'Audio driver',
  defaultDevice: 'Default input device',
  refresh: 'Refresh',
};

const ja: typeof en = {
  label: '入力ドライバー',
  defaultDevice: '既定の入力デバイス',
  refresh: '更新',
};

const vi: typeof en = {
  label: 'Driver audio',
  defaultDevice: 'Thiết bị mặc định',
  refresh: 'Tải driver',
};

export const audioDeviceTexts: Texts<typeof en> = { en, ja, vi };
