import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import type { PanelLayout } from './PanelHeading';
import { ParticipantList } from './ParticipantList';

/** The people of a meeting. Its host lets waiting guests in here. */
export function ParticipantsPanel({ layout }: { layout: PanelLayout }) {
  const { people, facts, panelCounts } = useMeetingDesk();
  const { language } = useLanguage();
  const moderating = useStore(people.moderating);
  const { isOwner, isEnded } = useStore(facts);
  return (
    <ParticipantList
      participants={useStore(people.participants)}
      layout={layout}
      count={useStore(panelCounts, (counts) => counts.participants) ?? 0}
      isLoading={useStore(people.isLoading)}
      empty={meetingScreenTexts[language].noParticipants}
      isEnded={isEnded}
      cardOf={({ id }) => ({
        canModerate: isOwner,
        isModerating: moderating.has(id),
        onModerate: (guest, action) => void people.moderateParticipant(guest, action),
      })}
    />
  );
}
