import './meetingPanels.css';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Spinner } from '../../foundation/widgets/Spinner';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { ParticipantCard } from '../rows/ParticipantCard';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

/** Who is in the room, or was. */
export function ParticipantsPanel({ layout }: { layout: PanelLayout }) {
  const { people, facts, panelCounts } = useMeetingDesk();
  const { language } = useLanguage();
  const participants = useStore(people.participants);
  const isLoading = useStore(people.isLoading);
  const moderating = useStore(people.moderating);
  const { isOwner, isEnded } = useStore(facts);
  const count = useStore(panelCounts, (counts) => counts.participants);
  return (
    <div className="MeetingPanel">
      {layout === 'phone' && (
        <PanelHeading title={panelTexts[language].headings.participants} count={count} />
      )}
      {isLoading && participants.length === 0 && <Spinner />}
      {!isLoading && participants.length === 0 && (
        <p className="MeetingPanel-empty">{meetingScreenTexts[language].noParticipants}</p>
      )}
      <ul className="MeetingPanel-list">
        {participants.map((participant) => (
          <ParticipantCard
            key={participant.id}
            participant={participant}
            layout={layout}
            language={language}
            isEnded={isEnded}
            canModerate={isOwner}
            isModerating={moderating.has(participant.id)}
            onModerate={(id, action) => void people.moderateParticipant(id, action)}
          />
        ))}
      </ul>
    </div>
  );
}
