/*
 * Holds the wording of the general settings in English, Japanese and Vietnamese and hands it out
 * as one object keyed by language. The English object sets the shape: the other two are typed
 * after it, so a key added or dropped in one language alone doesn't compile. Components pick the
 * language first and then the text, as in generalTexts[language].pictureAlt.
 */
import type { Texts } from '../../../foundation/ui_language/uiLanguage';

/**
 * Without "as const" the values have the type string rather than their literal wording, which lets
 * ja and vi be typed as typeof en and still say something else.
 */
const en = {
  settingsTitle: 'Project settings',
  settingsDescription: 'Name, picture, status and deadline of this project.',
  projectNameLabel: 'Project name',
  settingsNameHint:
    'Must start with a lowercase or uppercase letter, digit, emoji, or underscore. Can also contain dots, pluses, dashes, or spaces.',
  settingsIdLabel: 'PROJECT ID',
  settingsAvatarLabel: 'PROJECT AVATAR',
  /** On two lines. */
  settingsAvatarHint:
    'Ideal image size is 192 × 192 pixels.\nMaximum allowed file size is 200 KiB.',
  pictureAlt: 'Project avatar',
  documentsChooseFile: 'Choose from computer',
  descriptionLabel: 'Description',
  workspaceCategoryLabel: 'Workspace category',
  projectStatusLabel: 'Project status',
  deadlineLabel: 'Deadline',
  settingsMobileUnset: 'Not set',
  settingsMobileAccessRow: 'Access',
  saveSettings: 'Save settings',
};

/**
 * The picture sizes in settingsAvatarHint are plain text, so a changed limit has to be edited in
 * all three objects.
 */
const ja: typeof en = {
  settingsTitle: 'プロジェクト設定',
  settingsDescription: 'このプロジェクトの名前、画像、ステータス、期限を設定します。',
  projectNameLabel: 'プロジェクト名',
  settingsNameHint:
    '先頭は小文字・大文字・数字・絵文字・アンダースコアのいずれかで始めてください。ドット・プラス・ダッシュ・スペースも使用できます。',
  settingsIdLabel: 'プロジェクトID',
  settingsAvatarLabel: 'プロジェクト画像',
  settingsAvatarHint:
    '推奨画像サイズは 192 × 192 ピクセルです。\nアップロードできる最大ファイルサイズは 200 KiB です。',
  pictureAlt: 'プロジェクト画像',
  documentsChooseFile: '端末から選択',
  descriptionLabel: '説明',
  workspaceCategoryLabel: 'ワークスペースカテゴリ',
  projectStatusLabel: 'プロジェクトのステータス',
  deadlineLabel: '期限',
  settingsMobileUnset: '未設定',
  settingsMobileAccessRow: 'アクセス権',
  saveSettings: '設定を保存',
};

const vi: typeof en = {
  settingsTitle: 'Cài đặt dự án',
  settingsDescription: 'Tên, ảnh đại diện, trạng thái và hạn chót của dự án này.',
  projectNameLabel: 'Tên dự án',
  settingsNameHint:
    'Phải bắt đầu bằng chữ thường, chữ hoa, số, emoji hoặc dấu gạch dưới. Có thể chứa dấu chấm, dấu cộng, gạch nối hoặc khoảng trắng.',
  settingsIdLabel: 'ID dự án',
  settingsAvatarLabel: 'Ảnh đại diện dự án',
  settingsAvatarHint:
    'Kích thước ảnh lý tưởng là 192 x 192 pixels.\nKích thước file tối đa cho phép là 200 KiB.',
  pictureAlt: 'Ảnh đại diện dự án',
  documentsChooseFile: 'Chọn từ thiết bị',
  descriptionLabel: 'Mô tả',
  workspaceCategoryLabel: 'Danh mục workspace',
  projectStatusLabel: 'Trạng thái dự án',
  deadlineLabel: 'Hạn chót',
  settingsMobileUnset: 'Chưa đặt',
  settingsMobileAccessRow: 'Quyền truy cập',
  saveSettings: 'Lưu cài đặt',
};

/**
 * The short names double as the keys that the workspace's language is looked up by, so renaming
 * one of these constants would rename its key too.
 */
export const generalTexts: Texts<typeof en> = { en, ja, vi };
