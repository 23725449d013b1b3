/*
 * Draws one notification with its picture, texts and read state, inside a link or, where there is
 * nowhere to go, a button. The wording, the target and the age each come from a helper, and the
 * row keeps no state. A press on either form calls `onOpen`, and it is left to the caller to close
 * the sheet and mark the item read.
 */
import { Link } from 'react-router';
import { describeNotification } from '../../activity/describeNotification';
import type { UiLanguage } from '../../ui_language/uiLanguage';
import { notificationHref } from '../../navigation/notificationHref';
import type { NotificationItem } from '../../records/activity';
import { Bell, CheckCheck } from '../../widgets/icons';
import { UserAvatar } from '../../widgets/UserAvatar';
import { notificationTexts } from './NotificationCentre.texts';
import { formatRelativeTime } from './notificationTimes';

type NotificationRowProps = {
  item: NotificationItem;
  language: UiLanguage;
  /**
   * Passed in so that the ages on all rows and the headings above them count from the same moment.
   */
  now: Date;
  onOpen: () => void;
};

/** One notification; a press leads to what it speaks of, if that still exists. */
export function NotificationRow({ item, language, now, onOpen }: NotificationRowProps) {
  const texts = notificationTexts[language];
  const { title, body } = describeNotification(item, language);
  // "#" stands for no target. It is set here when there is no project id, and the check further
  // down treats it the same if `notificationHref` returns it.
  const href = item.project_id ? notificationHref(item) : '#';

  // Built once for both the link and the button. The icon and the dot say nothing to a screen
  // reader, so hidden text names the state as well.
  const content = (
    <>
      {item.actor_name ? (
        <UserAvatar
          className="NotificationRow-picture"
          name={item.actor_name}
          avatarUrl={item.actor_avatar_url}
        />
      ) : (
        <span className="NotificationRow-picture NotificationRow-bell">
          <Bell size={18} aria-hidden />
        </span>
      )}
      <span className="NotificationRow-text">
        <span className="NotificationRow-title">{title}</span>
        <span className="NotificationRow-body">{body}</span>
        <span className="NotificationRow-time">
          {formatRelativeTime(item.created_at, language, now)}
        </span>
      </span>
      <span className="NotificationRow-state">
        {item.read ? (
          <CheckCheck size={16} aria-hidden />
        ) : (
          <span className="NotificationRow-dot" />
        )}
        <span className="VisuallyHidden">{item.read ? texts.read : texts.unreadItem}</span>
      </span>
    </>
  );

  // `|| undefined` removes the attribute from read rows. React would write a plain false as
  // `data-unread="false"`, which a selector for the bare attribute still matches.
  return (
    <li className="NotificationRow" data-unread={!item.read || undefined}>
      {href === '#' ? (
        // A link to "#" would add it to the address.
        <button type="button" className="NotificationRow-target" onClick={onOpen}>
          {content}
        </button>
      ) : (
        <Link className="NotificationRow-target" to={href} onClick={onOpen}>
          {content}
        </Link>
      )}
    </li>
  );
}
