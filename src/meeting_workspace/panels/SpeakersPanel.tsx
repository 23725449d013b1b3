import './meetingPanels.css';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { Spinner } from '../../foundation/widgets/Spinner';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { SpeakerCard } from '../rows/SpeakerCard';
import { EmptyPanel } from './EmptyPanel';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

export function SpeakersPanel({ layout }: { layout: PanelLayout }) {
  const { speakers: room, facts } = useMeetingDesk();
  const { language } = useLanguage();
  const speakers = useStore(room.speakers);
  const renaming = useStore(room.renaming);
  const isSaving = useStore(room.isSaving);
  const isOwner = useStore(facts, (known) => known.isOwner);
  return (
    <div className="MeetingPanel">
      {layout === 'phone' ? (
        <PanelHeading
          title={panelTexts[language].headings.speakers}
          count={isSaving ? undefined : speakers.length}
        >
          {isSaving && <Spinner />}
        </PanelHeading>
      ) : (
        isSaving && <Spinner />
      )}
      {speakers.length === 0 && <EmptyPanel>{meetingScreenTexts[language].noSpeakers}</EmptyPanel>}
      <ul className="MeetingPanel-list">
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
      </ul>
    </div>
  );
}
