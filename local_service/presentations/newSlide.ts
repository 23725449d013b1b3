/*
 * Makes a slide with three sample points in the language that all the deck's titles together
 * suggest, and puts the points where its layout expects them.
 */
import type { Slide } from '../../src/foundation/records/presentation.ts';
import { languageOf } from '../project/languageOf.ts';
import { plantSlide } from './seed/plantDeck.ts';
import type { StoredDeck } from './StoredDeck.ts';

const words = {
  en: {
    type: 'Content',
    title: 'New slide',
    items: ['First point', 'Second point', 'Third point'],
  },
  ja: { type: '内容', title: '新しいスライド', items: ['要点一', '要点二', '要点三'] },
  vi: { type: 'Nội dung', title: 'Slide mới', items: ['Ý thứ nhất', 'Ý thứ hai', 'Ý thứ ba'] },
};

/** A slide to be filled in, in the language of the deck. */
export function newSlide(deck: StoredDeck, fields: Pick<Slide, 'layout' | 'variant'>): Slide {
  const { type, title, items } = words[languageOf(deck.slides.map((each) => each.title).join(' '))];
  const entries = items.map((item): [string, string] => [item, '']);
  // A split or closing slide gets its points as bullets, any other as items; each point has an
  // empty text beside it.
  const isList = ['split', 'closing'].includes(fields.layout);
  return plantSlide(
    { ...fields, type, title, ...(isList ? { bullets: entries } : { items: entries }) },
    0,
  );
}
