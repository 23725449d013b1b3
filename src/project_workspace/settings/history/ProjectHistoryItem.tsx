import { ActivityIcon } from '../../../foundation/activity/ActivityIcon';
import { describeNotification } from '../../../foundation/activity/describeNotification';
import { formatShortDateTime } from '../../../foundation/format/dates';
import type { UiLanguage } from '../../../foundation/ui_language/uiLanguage';
import type { ActivityEvent } from '../../../foundation/records/activity';
import { Pill } from '../../../foundation/widgets/Pill';
import { projectHistoryTexts } from './ProjectHistorySection.texts';

type ProjectHistoryItemProps = { entry: ActivityEvent; language: UiLanguage };

/** What happened, when, and who did it. */
export function ProjectHistoryItem({ entry, language }: ProjectHistoryItemProps) {
  const texts = projectHistoryTexts[language];
  const { title, body } = describeNotification(entry, language);
  // Shown only when neither name field holds text: an actor id without a name gives "Unknown
  // user", no actor id gives "System". The names are joined with ||, so an empty string falls
  // through to the next one as well.
  const nameless = entry.actor_id ? texts.historyActorFallback : texts.historySystemActor;
  return (
    <li className="ProjectHistoryItem">
      <ActivityIcon activity={entry} />
      <p className="ProjectHistoryItem-title">{title}</p>
      <time className="ProjectHistoryItem-time" dateTime={entry.created_at ?? undefined}>
        {formatShortDateTime(entry.created_at, language)}
      </time>
      <div className="ProjectHistoryItem-more">
        {body && <p>{body}</p>}
        <p className="ProjectHistoryItem-facts">
          <Pill>{entry.data?.actor_name || entry.actor_name || nameless}</Pill>
          <Pill>{entry.type}</Pill>
          {entry.entity_type && <Pill>{entry.entity_type}</Pill>}
        </p>
      </div>
    </li>
  );
}
