import type { PickerItem } from '../widgets/pickers/pickerItems';
import { languageAliases } from './languageAliases';
import { languageList, normalizeLanguageCode } from './languageList';

/** A choice that a screen adds to the languages, or one of its own list in their place. */
export type LanguageChoice = {
  value: string;
  label: string;
  /** Shown in place of the code. */
  codeLabel?: string;
  /** Further words that find it in the search. */
  searchAliases?: string;
};

const readChoices = (choices: readonly LanguageChoice[]): PickerItem[] =>
  choices
    .map(({ value, label, codeLabel, searchAliases = '' }) => ({
      code: normalizeLanguageCode(value),
      label,
      codeLabel,
      searchText: searchAliases,
    }))
    .filter(({ code }) => code !== '');

const catalogueItems: readonly PickerItem[] = languageList.map(({ code, label }) => ({
  code,
  label,
  searchText: languageAliases.get(code) ?? '',
}));

/** What a language select offers: the screen's own list, else its special choices and every language. */
export const languageItems = (
  specialOptions: readonly LanguageChoice[],
  options?: readonly LanguageChoice[],
): readonly PickerItem[] =>
  options ? readChoices(options) : [...readChoices(specialOptions), ...catalogueItems];
