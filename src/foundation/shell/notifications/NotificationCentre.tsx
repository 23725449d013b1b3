/*
 * Ties a bell button to one feed and to a sheet whose code is loaded on demand. The parent owns
 * `open`; the component keeps only the loaded sheet. A press that opens starts two things side by
 * side, the request for the list and the import, and the sheet appears as soon as its code is
 * there, with whatever rows the feed holds by then.
 */
import { useEffect, useId, useState } from 'react';
import { useStore } from '../../stores/Store';
import { useLanguage } from '../../ui_language/LanguageProvider';
import { onUserChange } from '../../session/userScopedState';
import { CountBadge } from '../../widgets/CountBadge';
import { Bell } from '../../widgets/icons';
import { notificationTexts } from './NotificationCentre.texts';
import { NotificationFeed } from './NotificationFeed';
import type { NotificationSheet } from './NotificationSheet';

const feed = new NotificationFeed();
// `clear` is an arrow function of the instance, so it keeps its `this` when handed over bare.
onUserChange(feed.clear);

const loadSheet = () => import('./NotificationSheet');

/** Fetches the sheet before the press that opens it; a failure shows when it is really needed. */
const prepareSheet = () => void loadSheet().catch(() => {});

type NotificationCentreProps = {
  userId: string;
  open: boolean;
  onToggle: () => void;
  onClose: () => void;
};

/** The bell with the number of unread notifications, and the sheet that lists them. */
export function NotificationCentre({ userId, open, onToggle, onClose }: NotificationCentreProps) {
  const { language } = useLanguage();
  const texts = notificationTexts[language];
  const { items, unreadCount, isLoading } = useStore(feed);
  // The component sits in an object because a state setter would take a bare function for an
  // updater and call it.
  const [sheet, setSheet] = useState<{ View: typeof NotificationSheet } | null>(null);

  // `aria-label` replaces the button's content as its name, so the number reaches screen readers
  // through this id as a description.
  const countId = useId();

  // `watch` returns its own stop function, which becomes the cleanup. `userId` is not read inside,
  // but a change of it starts the watch anew and so asks for the number at once.
  useEffect(() => feed.watch(), [userId]);

  function handlePress() {
    onToggle();
    // `open` is still the value from before the toggle: true means that this press closes, and
    // nothing needs loading.
    if (open) return;
    void feed.load();
    // When the import fails, `onClose` takes `open` back; otherwise the button would say it is
    // expanded with no sheet on screen.
    loadSheet().then(({ NotificationSheet: View }) => setSheet({ View }), onClose);
  }

  return (
    <>
      <button
        type="button"
        className="IconButton NotificationBell"
        aria-label={texts.notifications}
        aria-describedby={countId}
        title={texts.notifications}
        aria-haspopup="menu"
        aria-expanded={open}
        onPointerEnter={prepareSheet}
        onFocus={prepareSheet}
        onClick={handlePress}
      >
        <Bell size={20} aria-hidden />
        <CountBadge className="NotificationBell-count" count={unreadCount} />
        <span id={countId} className="VisuallyHidden">
          {unreadCount > 0 && `${texts.unreadItem}: ${unreadCount}`}
        </span>
      </button>
      {open && sheet && (
        <sheet.View
          items={items}
          hasUnread={unreadCount > 0}
          isLoading={isLoading}
          language={language}
          onMarkRead={(ids) => void feed.markRead(ids)}
          onClose={onClose}
        />
      )}
    </>
  );
}
