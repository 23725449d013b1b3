import { Ban, type Icon, Hourglass, Unlink } from '../../../foundation/widgets/icons';
import type { Hue } from '../../../foundation/widgets/hue';
import { GuestNotices, problemText } from './GuestNotices';
import { joinStatusLabel } from './guestLabels';
import { ShareJoinForm } from './ShareJoinForm';
import { useGuestMeeting, useGuestTexts } from './useGuest';

/** What a visitor sees until they are let in. */
export function GuestGate() {
  const { language, texts } = useGuestTexts();
  const stage = useGuestMeeting((meeting) => meeting.stage);
  const problem = useGuestMeeting((meeting) => meeting.problem);
  return (
    <main className="GuestGate">
      <div className="GuestGate-column">
        {stage === 'unavailable' && problem ? (
          <div role="alert">
            <StateCard hue="red" icon={Unlink} title={problemText(problem, texts)} />
          </div>
        ) : (
          <GuestNotices />
        )}
        {stage === 'not_joined' && <ShareJoinForm />}
        {/* Always there: screen readers miss text that comes together with its live region. */}
        <div className="GuestGate-state" aria-live="polite">
          {stage === 'waiting' && (
            <StateCard hue="amber" icon={Hourglass} title={joinStatusLabel('pending', language)}>
              {texts.waitingText}
            </StateCard>
          )}
          {stage === 'rejected' && (
            <StateCard hue="slate" icon={Ban} title={joinStatusLabel('rejected', language)} />
          )}
        </div>
      </div>
    </main>
  );
}

type StateCardProps = { hue: Hue; icon: Icon; title: string; children?: string };

const StateCard = ({ hue, icon: IconShape, title, children }: StateCardProps) => (
  <section className="GuestCard" data-state>
    <span className="IconTile" data-size="large" data-hue={hue}>
      <IconShape size={22} aria-hidden />
    </span>
    <div>
      <h2>{title}</h2>
      {children && <p>{children}</p>}
    </div>
  </section>
);
