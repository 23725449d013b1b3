/*
 * Holds the category words of projects with their labels, and reads whatever word a project
 * carries in two separate ways. One way leads to a category of the list, through synonyms; the
 * other leads to a picture group, through a table of its own. Both trim and lower-case the word
 * first and have a fallback, so neither fails on an empty or unknown word.
 */
import type { Texts } from '../ui_language/uiLanguage';

/** In the order of the category choices. */
export const workspaceCategories = [
  'software',
  'saas',
  'ecommerce',
  'crm_erp',
  'healthcare',
  'real_estate',
  'manufacturing',
  'event',
  'media_content',
  'game',
  'design',
  'website',
  'marketing',
  'business',
  'operations',
  'education',
  'finance',
  'other',
] as const;

export type ProjectCategory = (typeof workspaceCategories)[number];

/**
 * The record type asks for a label for each category, so a word added to the list above does not
 * compile until it is named here.
 */
export const categoryLabels: Texts<Record<ProjectCategory, string>> = {
  en: {
    software: 'Software',
    saas: 'SaaS / Product',
    ecommerce: 'E-commerce',
    crm_erp: 'CRM / ERP',
    healthcare: 'Healthcare',
    real_estate: 'Real estate',
    manufacturing: 'Manufacturing',
    event: 'Event',
    media_content: 'Media',
    game: 'Game',
    design: 'Design',
    website: 'Website',
    marketing: 'Marketing',
    business: 'Business',
    operations: 'Operations',
    education: 'Education',
    finance: 'Finance',
    other: 'Other',
  },
  ja: {
    software: 'ソフトウェア',
    saas: 'SaaS / プロダクト',
    ecommerce: 'EC',
    crm_erp: 'CRM / ERP',
    healthcare: 'ヘルスケア',
    real_estate: '不動産',
    manufacturing: '製造',
    event: 'イベント',
    media_content: 'メディア',
    game: 'ゲーム',
    design: 'デザイン',
    website: 'Webサイト',
    marketing: 'マーケティング',
    business: 'ビジネス',
    operations: '運用',
    education: '教育',
    finance: '金融',
    other: 'その他',
  },
  vi: {
    software: 'Phần mềm',
    saas: 'SaaS / Product',
    ecommerce: 'Thương mại điện tử',
    crm_erp: 'CRM / ERP',
    healthcare: 'Y tế',
    real_estate: 'Bất động sản',
    manufacturing: 'Sản xuất',
    event: 'Sự kiện',
    media_content: 'Media',
    game: 'Game',
    design: 'Thiết kế',
    website: 'Website',
    marketing: 'Marketing',
    business: 'Kinh doanh',
    operations: 'Vận hành',
    education: 'Đào tạo',
    finance: 'Tài chính',
    other: 'Khác',
  },
};

/** Older and shorter words for a category. */
const synonyms = new Map<string, ProjectCategory>([
  ['development', 'software'],
  ['product', 'saas'],
  ['e-commerce', 'ecommerce'],
  ['commerce', 'ecommerce'],
  ['crm', 'crm_erp'],
  ['erp', 'crm_erp'],
  ['health', 'healthcare'],
  ['medical', 'healthcare'],
  ['realestate', 'real_estate'],
  ['property', 'real_estate'],
  ['factory', 'manufacturing'],
  ['media', 'media_content'],
  ['content', 'media_content'],
]);

/**
 * Null and undefined become the empty word, which no table holds, so they end at the fallbacks.
 */
const asWord = (value: string | null | undefined) => (value ?? '').trim().toLowerCase();

export function normalizeProjectCategory(value: string | null | undefined): ProjectCategory {
  const word = asWord(value);
  // Synonyms come first, then the list itself, then "other": " Property " becomes "property" and
  // gives real_estate, while "constructor" gives other, because a Map, unlike a plain object, has
  // no inherited keys.
  return synonyms.get(word) ?? workspaceCategories.find((category) => category === word) ?? 'other';
}

/**
 * 6 has no words in the table below; it is what remains for the rest, such as healthcare or
 * education.
 */
export type CategoryGroup = 1 | 2 | 3 | 4 | 5 | 6;

/**
 * Synonyms count here only where they are written out: "crm" is in group 5, but "commerce" is in
 * none and gets 6, although its category ecommerce is in group 3.
 */
const groupWords: readonly (readonly [CategoryGroup, readonly string[]])[] = [
  [1, ['software', 'development', 'saas', 'product']],
  [2, ['marketing', 'media', 'media_content', 'event']],
  [3, ['website', 'ecommerce', 'e-commerce', 'game']],
  [4, ['design']],
  [5, ['business', 'operations', 'finance', 'crm', 'erp', 'crm_erp']],
];

/** The group whose picture the phone shows. Goes by the word as sent, not by the normalised category. */
export function categoryGroup(value: string | null | undefined): CategoryGroup {
  const word = asWord(value);
  // The first group with the word wins, so a word should stand in one group only.
  return groupWords.find(([, words]) => words.includes(word))?.[0] ?? 6;
}
