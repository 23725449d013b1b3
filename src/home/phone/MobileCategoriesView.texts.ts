/*
 * Wording of the phone's category view, one object a language, joined into a single table that the
 * view indexes by the UI language.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Categories',
  empty: 'No projects yet',
  searchLabel: 'Search categories',
  searchPlaceholder: 'Search categories or projects…',
  noResults: 'No categories or projects match this search.',
  loading: 'Loading categories',
};

/**
 * Typed after the English object, so a key that is missing or misspelt in a translation fails to
 * compile.
 */
const ja: typeof en = {
  title: 'カテゴリ',
  empty: 'プロジェクトはまだありません',
  searchLabel: 'カテゴリを検索',
  searchPlaceholder: 'カテゴリまたはプロジェクトを検索…',
  noResults: '検索に一致するカテゴリまたはプロジェクトがありません。',
  loading: 'カテゴリを読み込み中',
};

const vi: typeof en = {
  title: 'Danh mục',
  empty: 'Chưa có dự án',
  searchLabel: 'Tìm kiếm danh mục',
  searchPlaceholder: 'Tìm danh mục hoặc dự án…',
  noResults: 'Không có danh mục hoặc dự án phù hợp với tìm kiếm.',
  loading: 'Đang tải danh mục',
};

export const mobileCategoriesTexts: Texts<typeof en> = { en, ja, vi };
