import { languageOf } from '../project/languageOf.ts';
import { rehearsalTalk } from '../seed/meetings/rehearsalTalk.ts';
import { colleaguesLines } from '../seed/meetings/yardWalk.ts';
import { script } from '../speech/script.ts';

/** By text: what it is in other languages. */
const phrases = new Map<string, Partial<Record<string, string>>>();

const learn = (texts: Partial<Record<string, string>>) => {
  for (const text of Object.values(texts)) if (text) phrases.set(text, texts);
};

for (const texts of script) learn(texts);
for (const [, text, translation] of [...rehearsalTalk, ...colleaguesLines])
  if (translation) learn({ [languageOf(text)]: text, [languageOf(translation)]: translation });
for (const texts of [
  { en: 'What was said', ja: '話し合ったこと', vi: 'Đã trao đổi' },
  { en: 'Last:', ja: '最後の話題:', vi: 'Gần đây nhất:' },
  // What is often said in the yards, for those in Hai Phong who listen.
  {
    en: 'It has changed. It took about three seconds.',
    ja: '変わりました。三秒くらいかかりました。',
    vi: 'Đổi rồi. Mất khoảng ba giây.',
  },
  {
    en: 'Three seconds is fine. Next one.',
    ja: '三秒なら問題ありません。次です。',
    vi: 'Ba giây là được. Bãi tiếp theo.',
  },
  {
    en: 'Agreed. Please write that down as plan B.',
    ja: '賛成です。代替案として書いておいてください。',
    vi: 'Đồng ý. Hãy ghi lại làm phương án B.',
  },
  {
    en: 'Did they mount the glass against reflections?',
    ja: '反射防止のガラスは付いていますか。',
    vi: 'Họ đã lắp kính chống chói chưa?',
  },
])
  learn(texts);

/** The beginning of a sentence becomes as much of its translation. */
function translateBeginning(text: string, language: string): string | undefined {
  for (const [whole, texts] of phrases) {
    const translation = whole.startsWith(text) && texts[language];
    if (translation) {
      const share = text.length / whole.length;
      return translation.slice(0, Math.ceil(translation.length * share));
    }
  }
  return undefined;
}

/** What is said here, in another language; null where nobody has translated it. */
export function translateSentence(text: string, language: string): string | null {
  const spoken = text.trim();
  if (spoken === '') return null;
  return phrases.get(spoken)?.[language] ?? translateBeginning(spoken, language) ?? null;
}

/** A summary sentence by sentence, with its marks; what nobody has translated stays as it is. */
export const translateText = (text: string, language: string): string =>
  text.replace(/([#\- ]*)([^*\n]+)/g, (_piece, mark: string, said: string) => {
    const translated = translateSentence(said, language);
    return mark + (translated ?? said);
  });
