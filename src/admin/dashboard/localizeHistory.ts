import type { MasterHistoryItem } from '../../foundation/records/master';
import type { MasterTexts } from '../texts/masterTexts';

type Item = Pick<MasterHistoryItem, 'type' | 'title' | 'subtitle'>;

/** The server begins its titles with fixed words, some English and some Vietnamese. */
export function localizeHistoryTitle({ type, title }: Item, { dashboard }: MasterTexts): string {
  const text = title ?? '';
  const labels: Record<string, string> =
    type === 'user'
      ? {
          'User registered: ': dashboard.userRegistered,
          'Đã xóa user: ': dashboard.userDeleted,
        }
      : { 'Project created: ': dashboard.projectCreated };
  for (const [prefix, label] of Object.entries(labels))
    if (text.startsWith(prefix)) return `${label}: ${text.slice(prefix.length)}`;
  return text;
}

export function localizeHistorySubtitle({ subtitle }: Item, { dashboard }: MasterTexts): string {
  if (subtitle === 'Project workspace') return dashboard.projectWorkspace;
  // As a function: signs such as "$&" have a meaning of their own in a replacement text.
  return (subtitle ?? '').replace('Người xóa:', () => `${dashboard.deletedBy}:`);
}
