import type { Texts } from '../../foundation/ui_language/uiLanguage';

/** These read alike in every language. */
export const heroTexts = {
  noDescription: 'Deep learning architecture review and roadmap planning.',
  owner: (name: string) => `Owner: ${name}`,
  privateProject: 'Private project',
};

export const pathLabel: Texts<string> = {
  en: 'Path to this project',
  ja: 'このプロジェクトまでの経路',
  vi: 'Đường dẫn đến dự án này',
};
