import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  noFile: 'Choose an audio file.',
  noServer: 'Model server URL is not configured.',
  expired: 'Your session has expired.',
  failed: 'Could not upload audio.',
};

const ja: typeof en = {
  noFile: '音声ファイルを選択してください。',
  noServer: 'モデルサーバーURLが設定されていません。',
  expired: 'ログインセッションが期限切れです。',
  failed: '音声をアップロードできませんでした。',
};

const vi: typeof en = {
  noFile: 'Hãy chọn file audio.',
  noServer: 'Chưa cấu hình URL model server.',
  expired: 'Phiên đăng nhập đã hết hạn.',
  failed: 'Không upload được audio.',
};

export const audioUploadTexts: Texts<typeof en> = { en, ja, vi };
