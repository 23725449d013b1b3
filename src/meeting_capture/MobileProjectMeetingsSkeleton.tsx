/*
 * Draws a motionless outline of the project page: bars for title and status, two blank avatars, a
 * disabled search box and placeholder rows. It borrows the class names of the real page, so a
 * change to that page's structure or styles has to be followed here, or the content will jump when
 * it replaces the outline.
 */
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { SearchBox } from '../foundation/widgets/fields/SearchBox';
import { Skeleton } from '../foundation/widgets/Skeleton';
import { MeetingRowsSkeleton } from './meetingsList/MeetingRowsSkeleton';
import { meetingsTabTexts } from './meetingsTab.texts';

/** Stands where `MobileProjectMeetings` will, while the project itself is on its way. */
export function MobileProjectMeetingsSkeleton({ language }: { language: UiLanguage }) {
  const texts = meetingsTabTexts[language];
  // The search box has a fixed value and is disabled, so its change handler has nothing to do. The
  // two people are a fixed number, as the real count isn't known yet.
  return (
    <section className="MobileProjectMeetings" aria-busy aria-label={texts.loading}>
      <div>
        <Skeleton className="MobileProjectMeetings-title" bars={['14rem']} />
        <div className="MobileProjectMeetings-facts">
          <Skeleton bars={['4.5rem']} />
          <div className="MobileProjectMeetings-members">
            {[1, 2].map((person) => (
              <span key={person} className="MobileProjectMeetings-member">
                <span className="UserAvatar UserAvatar-initial" />
              </span>
            ))}
          </div>
        </div>
      </div>
      <SearchBox
        label={texts.searchLabel}
        placeholder={texts.searchPlaceholder}
        value=""
        onChange={() => undefined}
        disabled
      />
      <MeetingRowsSkeleton label={texts.loading} />
    </section>
  );
}
