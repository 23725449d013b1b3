/*
 * Lists the ways to sort projects and ties each to its label in three languages. A mode leads to a
 * text key through `sortModeTextKeys`, and the key to a label in `projectSortTexts`.
 */
import type { Texts } from '../ui_language/uiLanguage';

/** In the order of the sort choice; the first is the default. */
export const projectSortModes = [
  'last_meeting_desc',
  'updated_desc',
  'created_desc',
  'name_asc',
] as const;

export type ProjectSortMode = (typeof projectSortModes)[number];

/**
 * The keys do not mirror the modes: `sortNewest` belongs to updated_desc, `sortCreatedNewest` to
 * created_desc. `sortLabel` names the choice itself and belongs to no mode.
 */
const en = {
  sortLabel: 'Sort',
  sortLastMeeting: 'Most recent meeting',
  sortNewest: 'Recently updated',
  sortCreatedNewest: 'Newest created',
  sortName: 'Name A-Z',
};

export const projectSortTexts: Texts<typeof en> = {
  en,
  ja: {
    sortLabel: '並び替え',
    sortLastMeeting: '最近会議があった順',
    sortNewest: '更新が新しい順',
    sortCreatedNewest: '作成が新しい順',
    sortName: '名前 A-Z',
  },
  vi: {
    sortLabel: 'Sắp xếp',
    sortLastMeeting: 'Mới có cuộc họp',
    sortNewest: 'Mới cập nhật',
    sortCreatedNewest: 'Ngày tạo mới nhất',
    sortName: 'Tên A-Z',
  },
};

/** The key of a mode's label in `projectSortTexts`. */
export const sortModeTextKeys = {
  last_meeting_desc: 'sortLastMeeting',
  updated_desc: 'sortNewest',
  created_desc: 'sortCreatedNewest',
  name_asc: 'sortName',
} as const satisfies Record<ProjectSortMode, keyof typeof en>;
