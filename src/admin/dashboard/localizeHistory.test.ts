/*
 * Checks that known beginnings of server titles and subtitles are replaced in the chosen language
 * and that other text is left alone.
 */
import { expect, it } from 'vitest';
import { masterTexts } from '../texts/masterTexts';
import { localizeHistorySubtitle, localizeHistoryTitle } from './localizeHistory';

const { en, ja } = masterTexts;

// Only the leading prefix is swapped, it must suit the type, and case counts; null becomes an
// empty string.
it.each([
  ['user', 'User registered: a@b.example', ja, 'ユーザー登録: a@b.example'],
  ['user', 'Đã xóa user: Felix', en, 'User deleted: Felix'],
  ['project', 'Project created: User registered: x', ja, 'プロジェクト作成: User registered: x'],
  ['project', 'User registered: x', ja, 'User registered: x'],
  ['user', 'user registered: x', ja, 'user registered: x'],
  ['user', null, en, ''],
])('names what became of a %s: %s', (type, title, texts, expected) =>
  expect(localizeHistoryTitle({ type, title }, texts)).toBe(expected),
);

// The name after the label stays as it was.
it.each([
  ['Project workspace', 'プロジェクトワークスペース'],
  ['a@b.example · Người xóa: Aiko', 'a@b.example · 削除者: Aiko'],
  [undefined, ''],
])('writes what stands below: %s', (subtitle, expected) =>
  expect(localizeHistorySubtitle({ type: 'user', subtitle }, ja)).toBe(expected),
);
