import type { Texts } from '../ui_language/uiLanguage';

const en = {
  breadcrumbsProjects: 'Projects',
  filter: 'Filter',
  paginationSummary: 'Showing',
  prevPage: 'Previous',
  nextPage: 'Next',
  saving: 'Saving...',
  close: 'Close',
  permissionsHint: 'You can view this section, but only owner/admin can save changes.',
  roleOwner: 'Owner',
  roleAdmin: 'Admin',
  roleMember: 'Member',
};

const ja: typeof en = {
  breadcrumbsProjects: 'プロジェクト',
  filter: 'フィルター',
  paginationSummary: '表示中',
  prevPage: '前へ',
  nextPage: '次へ',
  saving: '保存中...',
  close: '閉じる',
  permissionsHint: 'この項目は閲覧できますが、保存は owner / admin のみ可能です。',
  roleOwner: 'Owner',
  roleAdmin: 'Admin',
  roleMember: 'Member',
};

const vi: typeof en = {
  breadcrumbsProjects: 'Dự án',
  filter: 'Bộ lọc',
  paginationSummary: 'Hiển thị',
  prevPage: 'Trước',
  nextPage: 'Sau',
  saving: 'Đang lưu...',
  close: 'Đóng',
  permissionsHint: 'Bạn có thể xem phần này, nhưng chỉ owner/admin mới được lưu thay đổi.',
  roleOwner: 'Owner',
  roleAdmin: 'Admin',
  roleMember: 'Member',
};

/** What several screens of a project say. Each tab has its own texts beside it. */
export const workspaceTexts: Texts<typeof en> = { en, ja, vi };
