import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  settingsDeleteProject: 'Delete project',
  settingsDeleteTitle: 'Delete project',
  settingsDeleteDesc:
    'This action cannot be undone. All project data including meetings, documents, and members will be permanently removed.',
  settingsDeleteAction: 'Delete project',
  settingsDeleteConfirmTitle: 'Confirm project deletion',
  settingsDeleteConfirmDesc:
    'Are you sure you want to delete this project? This action cannot be undone.',
  settingsDeleteConfirmAction: 'Yes, delete project',
};

const ja: typeof en = {
  settingsDeleteProject: 'プロジェクトを削除',
  settingsDeleteTitle: 'プロジェクトを削除',
  settingsDeleteDesc:
    'この操作は元に戻せません。会議・資料・メンバーを含むすべてのデータが完全に削除されます。',
  settingsDeleteAction: 'プロジェクトを削除',
  settingsDeleteConfirmTitle: 'プロジェクト削除の確認',
  settingsDeleteConfirmDesc: 'このプロジェクトを削除してもよいですか？この操作は元に戻せません。',
  settingsDeleteConfirmAction: 'はい、削除します',
};

const vi: typeof en = {
  settingsDeleteProject: 'Xóa dự án',
  settingsDeleteTitle: 'Xóa dự án',
  settingsDeleteDesc:
    'Hành động này không thể hoàn tác. Tất cả dữ liệu dự án bao gồm meetings, tài liệu và thành viên sẽ bị xóa vĩnh viễn.',
  settingsDeleteAction: 'Xóa dự án',
  settingsDeleteConfirmTitle: 'Xác nhận xóa dự án',
  settingsDeleteConfirmDesc:
    'Bạn có chắc muốn xóa dự án này không? Hành động này không thể hoàn tác.',
  settingsDeleteConfirmAction: 'Có, xóa dự án',
};

export const deletionTexts: Texts<typeof en> = { en, ja, vi };
