/*
 * Holds the wording for confirming a skill's removal in three languages, including a label for the
 * time while it is being saved.
 */
import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Remove skill',
  description: (tag: string, name: string) => `Remove "${tag}" from ${name}?`,
  cancel: 'Cancel',
  action: 'Remove',
  deleting: 'Removing...',
};

const ja: typeof en = {
  title: 'スキルを削除',
  // A function because word order differs: here the name precedes the skill.
  description: (tag, name) => `${name} から「${tag}」を削除しますか？`,
  cancel: 'キャンセル',
  action: '削除',
  deleting: '削除中...',
};

const vi: typeof en = {
  title: 'Xóa kỹ năng',
  description: (tag, name) => `Bạn có chắc muốn xóa kỹ năng "${tag}" khỏi ${name}?`,
  cancel: 'Hủy',
  action: 'Xóa',
  deleting: 'Đang xóa...',
};

export const removeSkillTexts: Texts<typeof en> = { en, ja, vi };
