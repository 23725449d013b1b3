/*
 * Holds the labels of the navigation items in three languages, read by language code when the
 * items are built.
 */
import type { Texts } from '../ui_language/uiLanguage';

const en = {
  dashboard: 'Dashboard',
  allProjects: 'All Projects',
  history: 'History',
  projects: 'Projects',
  categories: 'Categories',
  profile: 'Profile',
  help: 'Help',
};

const ja: typeof en = {
  dashboard: 'ダッシュボード',
  allProjects: 'すべての\u200bプロジェクト',
  history: '履歴',
  projects: 'プロジェクト',
  categories: 'カテゴリ',
  profile: 'プロフィール',
  help: 'ヘルプ',
};

const vi: typeof en = {
  dashboard: 'Dashboard',
  allProjects: 'Tất cả dự án',
  history: 'Lịch sử',
  projects: 'Dự án',
  categories: 'Danh mục',
  profile: 'Thông tin',
  help: 'Hỏi đáp',
};

export const navItemTexts: Texts<typeof en> = { en, ja, vi };
