import { resolveLanguage, type Texts } from '../../../foundation/ui_language/uiLanguage';
import { type IssueTextKey, issueTexts } from './issueTexts';

export type IssueText = Record<IssueTextKey, string>;

const inLanguage = (position: 0 | 1 | 2) =>
  // One text a key of the table.
  Object.fromEntries(
    Object.entries(issueTexts).map(([key, texts]) => [key, texts[position]]),
  ) as IssueText;

const texts: Texts<IssueText> = { vi: inLanguage(0), en: inLanguage(1), ja: inLanguage(2) };

/** What the issue screens say in a language. */
export const issueText = (language: string): IssueText => texts[resolveLanguage(language)];
