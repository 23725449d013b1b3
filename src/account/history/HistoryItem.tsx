/*
 * Shows one history entry as a list item. The title and body come from describeNotification, while
 * the project and the person are chosen here, each with a fallback text when no name is known.
 */
import { Link } from 'react-router';
import { ActivityIcon } from '../../foundation/activity/ActivityIcon';
import { describeNotification } from '../../foundation/activity/describeNotification';
import { formatTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { projectDetailHref } from '../../foundation/navigation/routes';
import { Folder, User } from '../../foundation/widgets/icons';
import type { HistoryEntry } from './groupHistoryByDay';
import { historyTexts } from './history.texts';

/** What happened, when, in which project, and who did it. */
export function HistoryItem({ entry, language }: { entry: HistoryEntry; language: UiLanguage }) {
  const texts = historyTexts[language];
  const { title, body } = describeNotification(entry, language);
  // Used when the entry has no name: with an actor id somebody did it who can't be named, without
  // one it counts as the system's doing.
  const nameless = entry.actor_id ? texts.actorUnknown : texts.system;
  // Made once, for use with or without a link. An empty name counts as missing, so the next one is
  // tried.
  const project = (
    <>
      <Folder size={13} aria-hidden />
      {entry.data?.project_name || entry.project_name || texts.projectUnknown}
    </>
  );
  return (
    <li className="HistoryItem">
      <ActivityIcon activity={entry} />
      <p className="HistoryItem-title">{title}</p>
      <time className="HistoryItem-time" dateTime={entry.created_at ?? undefined}>
        {formatTime(entry.created_at, language, false)}
      </time>
      {body && <p className="HistoryItem-text">{body}</p>}
      <p className="HistoryItem-facts">
        {entry.project_id ? (
          <Link to={projectDetailHref(entry.project_id)}>{project}</Link>
        ) : (
          <span>{project}</span>
        )}
        <span>
          <User size={13} aria-hidden />
          {entry.data?.actor_name || entry.actor_name || nameless}
        </span>
      </p>
    </li>
  );
}
