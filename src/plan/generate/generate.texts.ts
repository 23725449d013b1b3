import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  patience: 'This takes a few minutes. Please keep this page open.',
  answerLost:
    'The connection was lost. The schedule may still be on its way: “Generate” looks for it first.',
};

const ja: typeof en = {
  patience: '数分かかります。このページを開いたままお待ちください。',
  answerLost:
    '接続が切れました。作成が続いている可能性があります。「生成」を押すと、まず完成したスケジュールを確認します。',
};

const vi: typeof en = {
  patience: 'Việc này mất vài phút. Vui lòng giữ trang này mở.',
  answerLost:
    'Mất kết nối. Tiến độ có thể vẫn đang được tạo: nút “Tạo” sẽ kiểm tra trước khi tạo mới.',
};

export const generateTexts: Texts<typeof en> = { en, ja, vi };
