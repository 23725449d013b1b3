/*
 * Gives the notification settings their wording in three languages: a few texts for the form and,
 * under notifyOptions, a title and a description for each kind of event. NotificationsSection
 * walks through notifyKeys and spreads the matching option into a checkbox, so the keys here have
 * to agree with ProjectNotifyKey. The compiler checks that for English, and the other two
 * languages are checked against English.
 */
import type { Texts } from '../../../foundation/ui_language/uiLanguage';
import type { ProjectNotifyKey } from './notifyKeys';

/**
 * Both names are also props of SettingsCheckbox, since an option is spread into it as it stands.
 * Renaming one here means renaming the prop too.
 */
type Option = { title: string; description: string };

/**
 * The satisfies on notifyOptions checks the literal without replacing its type: a missing key or
 * one too many is a compile error, and typeof en still carries the shape for ja and vi. A new kind
 * of event in ProjectNotifyKey therefore needs its text here and then in both translations.
 */
const en = {
  notifyTitle: 'Notification settings',
  notifyDescription: 'Choose what the members of this project are notified about.',
  notifySave: 'Save notifications',
  notifyOptions: {
    member: {
      title: 'Members',
      description: 'Member added, updated, or removed from the project.',
    },
    document: {
      title: 'Documents',
      description:
        'Document uploaded, deleted, or description updated in the project knowledge base.',
    },
    meeting: { title: 'Meetings', description: 'A project member starts a live meeting.' },
    summary: {
      title: 'Summaries',
      description: 'A new AI summary is generated for the project.',
    },
    design: { title: 'Designs', description: 'A new Studio design is created.' },
    schedule: {
      title: 'Schedules',
      description: 'A new project schedule or roadmap is generated.',
    },
    settings: {
      title: 'Project settings',
      description: 'General settings, avatar, partners, or project details change.',
    },
    contribution: {
      title: 'Contributions',
      description: 'Contribution created, commented, approved, rejected, closed, or reopened.',
    },
    project_delete: { title: 'Project deletion', description: 'The project is deleted.' },
  } satisfies Record<ProjectNotifyKey, Option>,
};

/**
 * Needs no satisfies of its own, since typeof en already demands the same options, each with a
 * title and a description.
 */
const ja: typeof en = {
  notifyTitle: '通知設定',
  notifyDescription: 'プロジェクトのメンバーに通知する内容を選びます。',
  notifySave: '通知設定を保存',
  notifyOptions: {
    member: { title: 'メンバー', description: 'メンバーの追加、更新、削除。' },
    document: {
      title: '資料',
      description: 'プロジェクトナレッジへの資料アップロード、削除、説明更新。',
    },
    meeting: { title: '会議', description: 'プロジェクトメンバーがライブ会議を開始。' },
    summary: { title: 'サマリー', description: 'AIサマリーが新しく作成。' },
    design: { title: 'デザイン', description: 'Studioデザインが新しく作成。' },
    schedule: {
      title: '進行計画',
      description: 'プロジェクトの進行計画やロードマップが作成。',
    },
    settings: {
      title: 'プロジェクト設定',
      description: '基本設定、アバター、パートナー、詳細情報の変更。',
    },
    contribution: {
      title: '提案',
      description: '提案の作成、コメント、承認、却下、クローズ、再オープン。',
    },
    project_delete: { title: 'プロジェクト削除', description: 'プロジェクトが削除。' },
  },
};

const vi: typeof en = {
  notifyTitle: 'Cài đặt thông báo',
  notifyDescription: 'Chọn những hoạt động sẽ được thông báo cho thành viên dự án.',
  notifySave: 'Lưu cài đặt thông báo',
  notifyOptions: {
    member: {
      title: 'Thành viên',
      description: 'Thêm, sửa hoặc xóa thành viên trong dự án.',
    },
    document: {
      title: 'Tài liệu',
      description: 'Upload, xóa hoặc thay đổi mô tả tài liệu trong knowledge của dự án.',
    },
    meeting: {
      title: 'Cuộc họp',
      description: 'Một thành viên bắt đầu live meeting trong dự án.',
    },
    summary: { title: 'Tóm tắt', description: 'Tạo tóm tắt AI mới cho dự án.' },
    design: { title: 'Thiết kế', description: 'Tạo thiết kế mới trong Studio.' },
    schedule: { title: 'Tiến độ', description: 'Tạo tiến độ hoặc roadmap mới cho dự án.' },
    settings: {
      title: 'Cài đặt dự án',
      description: 'Thay đổi tổng quan, avatar, đối tác hoặc thông tin dự án.',
    },
    contribution: {
      title: 'Đóng góp',
      description: 'Tạo, bình luận, duyệt, từ chối, đóng hoặc mở lại đóng góp.',
    },
    project_delete: { title: 'Xóa dự án', description: 'Dự án bị xóa.' },
  },
};

/**
 * The order of the options in these objects has no effect on the screen, where the checkboxes
 * follow the order of notifyKeys.
 */
export const notificationsSectionTexts: Texts<typeof en> = { en, ja, vi };
