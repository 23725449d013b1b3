import { useLanguage } from '../../foundation/language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { FunnelX } from '../../foundation/widgets/icons';
import { Select } from '../../foundation/widgets/Select';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { AutoScrollButton } from '../panels/AutoScrollButton';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { TranscriptSearch } from '../panels/TranscriptSearch';
import { allSpeakers, isFiltering } from '../transcript/Transcript';
import { desktopMeetingTexts } from './desktopMeeting.texts';

/** What of the transcript is shown. */
export function TranscriptToolbar(transcript: Pick<MeetingLayoutProps, 'order' | 'follow'>) {
  const isLive = useStore(useMeetingDesk().facts, (facts) => facts.isLive);
  return (
    <div className="TranscriptToolbar">
      <TranscriptSearch layout="desktop" />
      <SpeakerFilter />
      {isLive && <AutoScrollButton {...transcript} />}
      <ClearFilters />
    </div>
  );
}

function SpeakerFilter() {
  const { transcript, speakers } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = desktopMeetingTexts[language];
  return (
    <Select
      aria-label={texts.filterSpeaker}
      value={useStore(transcript.filter, (filter) => filter.speaker)}
      onChange={(event) => transcript.filterSpeaker(event.target.value)}
    >
      <option value={allSpeakers}>{texts.allSpeakers}</option>
      {useStore(speakers.speakers).map(({ speaker, name }) => (
        <option key={speaker} value={speaker}>
          {name}
        </option>
      ))}
    </Select>
  );
}

function ClearFilters() {
  const { transcript } = useMeetingDesk();
  const { language } = useLanguage();
  const texts = desktopMeetingTexts[language];
  const isBlank = useStore(transcript.searchDraft, (draft) => draft.trim() === '');
  const isApplied = useStore(transcript.filter, isFiltering);
  return (
    <IconButton
      icon={FunnelX}
      label={texts.clearFilters}
      title={texts.clearFiltersHint}
      disabled={isBlank && !isApplied}
      onClick={transcript.clearFilters}
    />
  );
}
