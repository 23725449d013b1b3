import type { Slide } from '../../foundation/records/presentation';
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { slideItemLabel } from './slideItemText';

const en = {
  case: 'Case',
  live: 'Live',
  layerLabels: ['Input', 'Core', 'Output', 'External'],
  table: ['Area', 'Focus', 'Direction'],
  valueCreated: 'Value created',
};

/** Words that the designs themselves print on a slide. */
export type SlideLabels = typeof en;

const slideWords: Texts<SlideLabels> = {
  en,
  ja: {
    case: '分岐',
    live: 'ライブ',
    layerLabels: ['入力', '中枢', '出力', '外部'],
    table: ['領域', '要点', '方向'],
    valueCreated: '生み出す価値',
  },
  vi: {
    case: 'Nhánh',
    live: 'Trực tiếp',
    layerLabels: ['Đầu vào', 'Lõi', 'Đầu ra', 'Liên kết'],
    table: ['Nhóm', 'Trọng tâm', 'Hướng xử lý'],
    valueCreated: 'Giá trị tạo ra',
  },
};

/** By which letters each language is known, in the order in which they are looked for. */
const letters: Record<Exclude<UiLanguage, 'en'>, RegExp> = {
  ja: /[\u3040-\u30ff\u3400-\u9fff]/,
  vi: /[ăâđêôơưáàảãạấầẩẫậắằẳẵặéèẻẽẹếềểễệíìỉĩịóòỏõọốồổỗộớờởỡợúùủũụứừửữựýỳỷỹỵ]/i,
};
const knownByLetters = Object.keys(letters) as (keyof typeof letters)[];

/** The language that a slide is written in, whatever the app's own is. */
export function slideLanguage(slide: Slide): UiLanguage {
  const items = [...(slide.bullets ?? []), ...(slide.visual_items ?? [])];
  // Decomposed letters look the same to a reader and must be recognised, too.
  const text = [slide.title, slide.subtitle, ...items.map(slideItemLabel)].join(' ').normalize();
  return knownByLetters.find((language) => letters[language].test(text)) ?? 'en';
}

export const slideLabels = (slide: Slide): SlideLabels => slideWords[slideLanguage(slide)];
