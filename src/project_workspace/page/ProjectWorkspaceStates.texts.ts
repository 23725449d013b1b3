import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  missing: 'This project does not exist, or you are not a member of it.',
  failed: 'The project could not be loaded. Check your connection and try again.',
  tabFailed: 'This page could not be shown. Check your connection and try again.',
  retry: 'Try again',
  toProjects: 'Go to projects',
};

const ja: typeof en = {
  missing: 'このプロジェクトは存在しないか、あなたはメンバーではありません。',
  failed: 'プロジェクトを読み込めませんでした。接続を確認して、もう一度お試しください。',
  tabFailed: 'このページを表示できませんでした。接続を確認して、もう一度お試しください。',
  retry: '再試行',
  toProjects: 'プロジェクト一覧へ',
};

const vi: typeof en = {
  missing: 'Dự án này không tồn tại hoặc bạn không phải là thành viên.',
  failed: 'Không tải được dự án. Hãy kiểm tra kết nối rồi thử lại.',
  tabFailed: 'Không hiển thị được trang này. Hãy kiểm tra kết nối rồi thử lại.',
  retry: 'Thử lại',
  toProjects: 'Đến trang dự án',
};

export const workspaceStateTexts: Texts<typeof en> = { en, ja, vi };
