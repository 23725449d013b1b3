import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Spinner } from '../../foundation/widgets/Spinner';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { ParticipantCard } from '../rows/ParticipantCard';
import { ListPanel } from './ListPanel';
import type { PanelLayout } from './PanelHeading';

/** The people of a meeting. Its host lets waiting guests in here. */
export function ParticipantsPanel({ layout }: { layout: PanelLayout }) {
  const { people, facts, panelCounts } = useMeetingDesk();
  const { language } = useLanguage();
  const participants = useStore(people.participants);
  const moderating = useStore(people.moderating);
  const { isOwner, isEnded } = useStore(facts);
  return (
    <ListPanel
      layout={layout}
      title={meetingScreenTexts[language].tabs.participants}
      count={useStore(panelCounts, (counts) => counts.participants)}
      empty={
        useStore(people.isLoading) ? (
          <Spinner />
        ) : (
          <p className="MeetingPanel-empty">{meetingScreenTexts[language].noParticipants}</p>
        )
      }
    >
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
    </ListPanel>
  );
}
