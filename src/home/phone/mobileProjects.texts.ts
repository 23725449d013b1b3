/*
 * Wording of the phone's project list and its cards, one object a language. English sets the keys,
 * the other two are checked against it, and the exported table is indexed by the UI language.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

/**
 * The member and meeting words follow a number and a blank on the card, as in "1 member" or "24
 * meetings total", so they must read on from a number.
 */
const en = {
  subtitle: 'Manage your projects and meetings',
  projects: 'Projects',
  searchLabel: 'Search projects',
  searchPlaceholder: 'Search projects…',
  allStatuses: 'All',
  memberSingular: 'member',
  memberPlural: 'members',
  meetings: 'meetings total',
  emptyTitle: 'No projects yet',
  emptyFiltered: 'No projects match this search or filter.',
  emptyHint: 'Create a project to group meetings, notes, and teammates.',
  createProject: 'Create project',
  loading: 'Loading projects',
};

/**
 * Singular and plural are the same word here, yet both keys are needed because the card chooses
 * between them in every language.
 */
const ja: typeof en = {
  subtitle: 'プロジェクトとミーティングを管理',
  projects: 'プロジェクト',
  searchLabel: 'プロジェクトを検索',
  searchPlaceholder: 'プロジェクトを検索…',
  allStatuses: 'すべて',
  memberSingular: 'メンバー',
  memberPlural: 'メンバー',
  meetings: '件のミーティング',
  emptyTitle: 'プロジェクトはまだありません',
  emptyFiltered: '検索またはフィルターに一致するプロジェクトがありません。',
  emptyHint: 'プロジェクトを作成して、会議、メモ、メンバーをまとめましょう。',
  createProject: 'プロジェクトを作成',
  loading: 'プロジェクトを読み込み中',
};

const vi: typeof en = {
  subtitle: 'Quản lý các dự án và cuộc họp của bạn',
  projects: 'Dự án',
  searchLabel: 'Tìm kiếm dự án',
  searchPlaceholder: 'Tìm kiếm dự án…',
  allStatuses: 'Tất cả',
  memberSingular: 'thành viên',
  memberPlural: 'thành viên',
  meetings: 'cuộc họp',
  emptyTitle: 'Chưa có dự án',
  emptyFiltered: 'Không có dự án phù hợp với tìm kiếm hoặc bộ lọc.',
  emptyHint: 'Tạo dự án để tập hợp cuộc họp, ghi chú và thành viên.',
  createProject: 'Tạo dự án',
  loading: 'Đang tải dự án',
};

export const mobileProjectsTexts: Texts<typeof en> = { en, ja, vi };
