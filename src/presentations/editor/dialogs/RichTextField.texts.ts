import type { Texts } from '../../../foundation/ui_language/uiLanguage';

const en = {
  undo: 'Undo',
  redo: 'Redo',
  bold: 'Bold',
  italic: 'Italic',
  underline: 'Underline',
  strikeThrough: 'Strikethrough',
  removeFormat: 'Clear formatting',
};

export const richTextFieldTexts: Texts<typeof en> = {
  en,
  ja: {
    undo: '元に戻す',
    redo: 'やり直す',
    bold: '太字',
    italic: '斜体',
    underline: '下線',
    strikeThrough: '取り消し線',
    removeFormat: '書式をクリア',
  },
  vi: {
    undo: 'Hoàn tác',
    redo: 'Làm lại',
    bold: 'In đậm',
    italic: 'In nghiêng',
    underline: 'Gạch chân',
    strikeThrough: 'Gạch ngang',
    removeFormat: 'Xóa định dạng',
  },
};
