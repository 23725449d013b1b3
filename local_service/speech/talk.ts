import { colleaguesLines } from '../seed/meetings/yardWalk.ts';
import { languageOf } from '../project/languageOf.ts';
import { script, type ScriptLanguage } from './script.ts';

export type RecognitionSettings = {
  speech_languages: readonly string[];
  translation_mode: 'one_way' | 'two_way';
  translation_language: string | null;
  translation_language_a: string | null;
  translation_language_b: string | null;
};

export type Sentence = {
  speaker: string;
  text: string;
  language: string;
  translation: { text: string; language: string } | null;
};

/** What is said as the sentence of this number, the first being 0. */
export type Talk = (index: number, settings: RecognitionSettings) => Sentence;

const inScript = (language: string): ScriptLanguage =>
  language === 'ja' || language === 'vi' ? language : 'en';

/** The script, in the languages that the meeting asks for. */
export const scriptedTalk: Talk = (index, settings) => {
  const texts = script[index % script.length]!; // the remainder is always within the list
  const {
    speech_languages: languages,
    translation_language_a: a,
    translation_language_b: b,
  } = settings;
  const language = languages[index % Math.max(1, languages.length)] ?? 'en';
  const other = language === a ? b : a;
  const wanted = settings.translation_mode === 'one_way' ? settings.translation_language : other;
  return {
    speaker: `Speaker ${(index % 2) + 1}`,
    text: texts[inScript(language)],
    language,
    translation:
      wanted && wanted !== language ? { text: texts[inScript(wanted)], language: wanted } : null,
  };
};

/** What colleagues talk about, whatever anybody else has set. */
export const colleaguesTalk: Talk = (index) => {
  const [speaker, text, translation] = colleaguesLines[index % colleaguesLines.length]!;
  return {
    speaker: `Speaker ${speaker}`,
    text,
    language: languageOf(text),
    translation: translation ? { text: translation, language: languageOf(translation) } : null,
  };
};
