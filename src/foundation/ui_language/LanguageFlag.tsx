import type { Texts, UiLanguage } from './uiLanguage';

const images: Texts<string> = { en: '/flags/us.svg', ja: '/flags/jp.svg', vi: '/flags/vn.svg' };

/** A picture beside the language's name, never in its place. */
export function LanguageFlag({ language }: { language: UiLanguage }) {
  return <img className="LanguageFlag" src={images[language]} alt="" width={21} height={14} />;
}
