import type { Texts, UiLanguage } from '../ui_language/uiLanguage';
import type { Project } from '../records/project';
import type { Hue } from '../widgets/hue';

/** In the order of the status tabs and of the status choice. */
export const projectStatuses = [
  'draft',
  'planning',
  'discovery',
  'in_progress',
  'internal_testing',
  'uat',
  'paused',
  'cancelled',
  'completed',
] as const;

export type ProjectStatus = (typeof projectStatuses)[number];

export const statusLabels: Texts<Record<ProjectStatus, string>> = {
  en: {
    draft: 'Draft',
    planning: 'Planning',
    discovery: 'Client discovery',
    in_progress: 'In progress',
    internal_testing: 'Internal testing',
    uat: 'Acceptance',
    paused: 'Paused',
    cancelled: 'Cancelled',
    completed: 'Completed',
  },
  ja: {
    draft: '下書き',
    planning: '計画中',
    discovery: '顧客ヒアリング',
    in_progress: '進行中',
    internal_testing: '内部テスト',
    uat: '受け入れ確認',
    paused: '一時停止',
    cancelled: '中止',
    completed: '完了',
  },
  vi: {
    draft: 'Bản nháp',
    planning: 'Đang lên kế hoạch',
    discovery: 'Trao đổi khách hàng',
    in_progress: 'Đang làm',
    internal_testing: 'Kiểm thử nội bộ',
    uat: 'Nghiệm thu',
    paused: 'Tạm dừng',
    cancelled: 'Đã hủy',
    completed: 'Hoàn thành',
  },
};

const findStatus = (value: unknown) => projectStatuses.find((status) => status === value);

/** Empty for a word that is none of ours, such as one of a newer version. */
export function projectStatusLabel(value: string, language: UiLanguage): string {
  const status = findStatus(value);
  return status ? statusLabels[language][status] : '';
}

/** The status to show and to filter by; anything unknown counts as planning. */
export const normalizeProjectStatus = (value: unknown): ProjectStatus =>
  findStatus(value) ?? 'planning';

export type StatusTab = 'all' | ProjectStatus;

/** The phone's tabs compare the status as sent: an unknown word is listed under "all" only. */
export const matchesStatusTab = (project: Pick<Project, 'status'>, tab: StatusTab): boolean =>
  tab === 'all' || (project.status || 'planning') === tab;

const pillHues = {
  draft: 'slate',
  planning: 'blue',
  discovery: 'blue',
  in_progress: 'blue',
  internal_testing: 'blue',
  uat: 'blue',
  paused: 'amber',
  cancelled: 'red',
  completed: 'green',
} as const satisfies Record<ProjectStatus, Hue>;

/** The hue of a status pill. */
export const projectStatusTone = (status: ProjectStatus) => pillHues[status];

const dotHues = {
  draft: 'cyan',
  planning: 'sky',
  discovery: 'fuchsia',
  in_progress: 'blue',
  internal_testing: 'indigo',
  uat: 'violet',
  paused: 'amber',
  cancelled: 'red',
  completed: 'green',
} as const satisfies Record<ProjectStatus, Hue>;

/** The hue of the dot before a status on the phone; slate is kept for words outside the list. */
export function projectStatusDotHue(value: unknown) {
  const status = findStatus(value);
  return status ? dotHues[status] : 'slate';
}
