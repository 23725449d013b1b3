import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { SpeakerCard } from '../rows/SpeakerCard';
import { EmptyPanel } from './EmptyPanel';
import { ListPanel } from './ListPanel';
import type { PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

export function SpeakersPanel({ layout }: { layout: PanelLayout }) {
  const { speakers: room, facts } = useMeetingDesk();
  const { language } = useLanguage();
  const speakers = useStore(room.speakers);
  const renaming = useStore(room.renaming);
  const isOwner = useStore(facts, (known) => known.isOwner);
  return (
    <ListPanel
      layout={layout}
      title={panelTexts[language].headings.speakers}
      busy={useStore(room.isSaving)}
      empty={<EmptyPanel>{meetingScreenTexts[language].noSpeakers}</EmptyPanel>}
    >
      {speakers.map((speaker) => (
        <SpeakerCard
          key={speaker.speaker}
          speaker={speaker}
          language={language}
          canRename={isOwner}
          isRenaming={speaker.speaker === renaming}
          draft={room.draft}
          onStartRename={room.startRenameSpeaker}
          onCancelRename={room.cancelRenameSpeaker}
          onRename={(name, label) => void room.renameSpeaker(name, label)}
        />
      ))}
    </ListPanel>
  );
}
