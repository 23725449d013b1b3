import { type IssueTextKey, issueTexts } from './issueTexts';

export type IssueText = (key: IssueTextKey) => string;

const inVietnamese: IssueText = (key) => issueTexts[key][0];
const inEnglish: IssueText = (key) => issueTexts[key][1];
const inJapanese: IssueText = (key) => issueTexts[key][2];

/** Looks up what the issue screens say in a language. */
export function issueText(language: string): IssueText {
  if (language === 'vi') return inVietnamese;
  return language === 'ja' ? inJapanese : inEnglish;
}
