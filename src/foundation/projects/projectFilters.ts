/*
 * Defines the choices of the projects sidebar, with their texts and dot hues. The two lists are
 * the source: the filter type is drawn from them, and the texts and hues are checked against that
 * type, so a new filter does not compile until it has both a text and, if it is a state, a hue.
 */
import type { Texts } from '../ui_language/uiLanguage';
import type { Hue } from '../widgets/hue';

/** Whose projects the sidebar lists; "company" is offered only to users who have one. */
export const projectScopeFilters = ['all', 'mine', 'company'] as const;

/** The sidebar's filters below the heading "By status". */
export const projectStateFilters = [
  'meeting',
  'completed',
  'in_progress',
  'near_deadline',
] as const;

/**
 * One flat union for both lists, so a word must not stand in both. The state words are not all
 * project statuses: "meeting" and "near_deadline" are missing from `projectStatuses`.
 */
export type ProjectSidebarFilter =
  | (typeof projectScopeFilters)[number]
  | (typeof projectStateFilters)[number];

export type ProjectViewMode = 'grid' | 'list';

/** The hue of the dot before a state filter. */
export const stateFilterDotHues = {
  meeting: 'red',
  completed: 'green',
  in_progress: 'blue',
  near_deadline: 'orange',
} as const satisfies Record<(typeof projectStateFilters)[number], Hue>;

/**
 * Its keys also set the shape that the other languages must fill.
 */
const en = {
  all: 'All projects',
  mine: 'My projects',
  company: 'Company projects',
  statusHeading: 'By status',
  meeting: 'Projects in a meeting',
  completed: 'Completed projects',
  in_progress: 'In-progress projects',
  near_deadline: 'Projects near deadline',
} satisfies Record<ProjectSidebarFilter | 'statusHeading', string>;

export const projectsSidebarTexts: Texts<typeof en> = {
  en,
  ja: {
    all: 'すべてのプロジェクト',
    mine: '自分のプロジェクト',
    company: '会社のプロジェクト',
    statusHeading: 'ステータス別',
    meeting: '会議中のプロジェクト',
    completed: '完了したプロジェクト',
    in_progress: '進行中のプロジェクト',
    near_deadline: '期限が近いプロジェクト',
  },
  vi: {
    all: 'Tất cả dự án',
    mine: 'Dự án của tôi',
    company: 'Dự án công ty',
    statusHeading: 'Theo trạng thái',
    meeting: 'Dự án đang họp',
    completed: 'Dự án đã hoàn thành',
    in_progress: 'Dự án đang làm',
    near_deadline: 'Dự án gần hết hạn',
  },
};
