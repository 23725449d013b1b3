/*
 * Shows the notifications in groups under day headings and turns presses into calls to its parent.
 * It keeps no list of its own: what is marked read comes back through `items` and `hasUnread`. The
 * grouping only joins neighbours, so the rows stay in the order in which they were passed in.
 */
import { useNow } from '../../format/useNow';
import type { UiLanguage } from '../../ui_language/uiLanguage';
import type { NotificationItem } from '../../records/activity';
import { EmptyState } from '../../widgets/EmptyState';
import { Bell } from '../../widgets/icons';
import { MobileSheet } from '../../widgets/dialogs/MobileSheet';
import { notificationTexts } from './NotificationCentre.texts';
import { NotificationRow } from './NotificationRow';
import { groupNotificationsByDay } from './notificationTimes';

type NotificationSheetProps = {
  items: readonly NotificationItem[];
  /**
   * Taken from the unread count, not from the rows: the feed asks for 20 rows at most, so unread
   * ones may exist that are not listed.
   */
  hasUnread: boolean;
  isLoading: boolean;
  language: UiLanguage;
  /** Without ids: all of them. */
  onMarkRead: (ids?: string[]) => void;
  onClose: () => void;
};

/** The latest notifications by day. */
export function NotificationSheet({
  items,
  hasUnread,
  isLoading,
  language,
  onMarkRead,
  onClose,
}: NotificationSheetProps) {
  const texts = notificationTexts[language];
  // One moment for grouping and for rows, so that "Yesterday" above and "yesterday" on a row can't
  // disagree.
  const now = useNow();

  // Closing first does not stop the marking, as the request belongs to the feed, which stays when
  // the sheet goes. A row already read sends none.
  function handleOpenItem({ id, read }: NotificationItem) {
    onClose();
    if (!read) onMarkRead([id]);
  }

  // The action is wrapped in a function without parameters: an argument handed to `onClick` would
  // otherwise arrive as ids, and only a call without ids marks all.
  return (
    <MobileSheet
      title={texts.notifications}
      backLabel={texts.back}
      action={hasUnread ? { label: texts.markRead, onClick: () => onMarkRead() } : undefined}
      className="NotificationSheet"
      onClose={onClose}
    >
      {items.length === 0 && <EmptyState icon={Bell} title={texts.emptyNotifications} />}
      {groupNotificationsByDay(items, language, texts, now).map((day, index) => (
        // A day can head two groups, so its label alone is no key.
        <section key={`${index} ${day.label}`}>
          <h3 className="NotificationSheet-day">{day.label}</h3>
          <ul className="NotificationSheet-rows">
            {day.items.map((item) => (
              <NotificationRow
                key={item.id}
                item={item}
                language={language}
                now={now}
                onOpen={() => handleOpenItem(item)}
              />
            ))}
          </ul>
        </section>
      ))}
      {isLoading && items.length > 0 && (
        <output className="NotificationSheet-loading">Loading...</output>
      )}
    </MobileSheet>
  );
}
