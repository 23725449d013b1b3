import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = { title: 'My QR', back: 'Back to profile' };
const ja: typeof en = { title: 'マイQR', back: 'プロフィールに戻る' };
const vi: typeof en = { title: 'QR của tôi', back: 'Quay lại thông tin' };

export const myQrTexts: Texts<typeof en> = { en, ja, vi };
