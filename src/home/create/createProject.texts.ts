import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  createProjectTitle: 'Create project',
  createProjectSubtitle:
    "Manage all of a project's meetings, documents, and member tasks in one place.",
  projectNameLabel: 'Project name',
  projectNamePlaceholder: 'Acme ecommerce relaunch',
  descriptionLabel: 'Description',
  descriptionPlaceholder:
    'Write a short description so project members get a quick overview of this project',
  workspaceCategoryLabel: 'Workspace category',
  membersLabel: 'Project members',
  membersHelp: 'Add the people who join this project. Only added members can access it.',
  membersPlaceholder: 'Search by name or email...',
  create: 'Create project',
  creating: 'Creating...',
  createError: 'Could not create the project. Your entries are kept. Please try again.',
  saveDraft: 'Save draft',
  noMembers: 'None',
  chosenMembers: (count: number) => `${count} selected`,
  chosenHeading: (count: number) => `Selected (${count})`,
  removeMember: (name: string) => `Remove ${name}`,
};

const ja: typeof en = {
  createProjectTitle: 'プロジェクト作成',
  createProjectSubtitle: 'プロジェクトの会議・資料・メンバーの業務をまとめて管理します。',
  projectNameLabel: 'プロジェクト名',
  projectNamePlaceholder: 'Acme EC リニューアル',
  descriptionLabel: '説明',
  descriptionPlaceholder:
    'メンバーがプロジェクトの概要をすぐに把握できるよう、簡単な説明を入力してください',
  workspaceCategoryLabel: 'ワークスペースカテゴリ',
  membersLabel: 'プロジェクトメンバー',
  membersHelp:
    'このプロジェクトに参加するメンバーを追加します。追加されたメンバーだけがプロジェクトにアクセスできます。',
  membersPlaceholder: '名前またはメールで検索...',
  create: 'プロジェクト作成',
  creating: '作成中...',
  createError:
    'プロジェクトを作成できませんでした。入力内容は残っています。もう一度お試しください。',
  saveDraft: '下書き保存',
  noMembers: '未選択',
  chosenMembers: (count) => `${count}人`,
  chosenHeading: (count) => `選択済み (${count})`,
  removeMember: (name) => `外す ${name}`,
};

const vi: typeof en = {
  createProjectTitle: 'Tạo dự án',
  createProjectSubtitle:
    'Quản lý toàn bộ cuộc họp, tài liệu, công việc của các thành viên trong dự án.',
  projectNameLabel: 'Tên dự án',
  projectNamePlaceholder: 'Relaunch ecommerce Acme',
  descriptionLabel: 'Mô tả',
  descriptionPlaceholder:
    'Nhập mô tả ngắn gọn để các thành viên trong dự án hiểu sơ lược về dự án này',
  workspaceCategoryLabel: 'Danh mục workspace',
  membersLabel: 'Thành viên dự án',
  membersHelp:
    'Thêm các thành viên cùng tham gia vào dự án này. Chỉ những thành viên được thêm mới có quyền truy cập dự án này.',
  membersPlaceholder: 'Tìm theo tên hoặc email...',
  create: 'Tạo dự án',
  creating: 'Đang tạo...',
  createError: 'Không tạo được dự án. Nội dung đã nhập vẫn còn. Vui lòng thử lại.',
  saveDraft: 'Lưu bản nháp',
  noMembers: 'Chưa chọn',
  chosenMembers: (count) => `${count} người`,
  chosenHeading: (count) => `Đã chọn (${count})`,
  removeMember: (name) => `Bỏ ${name}`,
};

export const createProjectTexts: Texts<typeof en> = { en, ja, vi };
