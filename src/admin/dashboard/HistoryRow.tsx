/*
 * Renders one entry of the dashboard's history as a list row: icon, title, subtitle, optional
 * status and time. The wording goes through the localizing helpers, since the item brings the
 * server's own text.
 */
import type { MasterHistoryItem } from '../../foundation/records/master';
import { Folder, User } from '../../foundation/widgets/icons';
import { formatMasterDateTime } from '../format/masterFormats';
import { masterStatusLabel } from '../texts/masterStatusLabel';
import { useMasterTexts } from '../texts/useMasterTexts';
import { MasterBadge, type MasterTone } from '../widgets/MasterBadge';
import { localizeHistorySubtitle, localizeHistoryTitle } from './localizeHistory';

/**
 * A Map, so that a status such as constructor finds no inherited property; one that is not listed
 * falls back to slate.
 */
const tones = new Map<string, MasterTone>([
  ['pending', 'amber'],
  ['deleted', 'red'],
]);

export function HistoryRow({ item }: { item: MasterHistoryItem }) {
  const { language, texts } = useMasterTexts();
  const { type, status, created_at: time } = item;
  // Whatever is not a user counts as a project and gets the folder, the same split as in
  // localizeHistoryTitle.
  const IconShape = type === 'user' ? User : Folder;
  return (
    <li className="ConsoleRow EventRow">
      <span className="IconTile" data-hue="slate">
        <IconShape size={16} aria-hidden />
      </span>
      <div className="ConsoleRow-lines">
        <p className="ConsoleRow-title Truncate">{localizeHistoryTitle(item, texts)}</p>
        <div className="ConsoleRow-pills">
          <span className="ConsoleRow-text Truncate">{localizeHistorySubtitle(item, texts)}</span>
          {status && (
            <MasterBadge tone={tones.get(status) ?? 'slate'}>
              {masterStatusLabel(status, texts.statuses)}
            </MasterBadge>
          )}
        </div>
      </div>
      <time className="ConsoleRow-time">{formatMasterDateTime(time, language)}</time>
    </li>
  );
}
