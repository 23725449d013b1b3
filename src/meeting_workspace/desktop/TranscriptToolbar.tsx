import { useStore } from '../../foundation/stores/Store';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { AutoScrollButton } from '../panels/AutoScrollButton';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { TranscriptSearch } from '../panels/TranscriptSearch';
import { isFiltering } from '../transcript/Transcript';
import { ClearFilters, SpeakerFilter } from './TranscriptFilters';

/** Search, speaker filter and auto-scroll above the transcript. */
export function TranscriptToolbar(transcript: Pick<MeetingLayoutProps, 'order' | 'follow'>) {
  const isLive = useStore(useMeetingDesk().facts, (facts) => facts.isLive);
  return (
    <div className="TranscriptToolbar">
      <TranscriptSearch layout="desktop" />
      <Speakers />
      <div className="TranscriptToolbar-end">
        {isLive && <AutoScrollButton {...transcript} />}
        <ClearAll />
      </div>
    </div>
  );
}

function Speakers() {
  const { transcript, speakers } = useMeetingDesk();
  return (
    <SpeakerFilter
      speakers={useStore(speakers.speakers)}
      value={useStore(transcript.filter, (filter) => filter.speaker)}
      onChange={transcript.filterSpeaker}
    />
  );
}

function ClearAll() {
  const { transcript } = useMeetingDesk();
  const isBlank = useStore(transcript.searchDraft, (draft) => draft.trim() === '');
  const isApplied = useStore(transcript.filter, isFiltering);
  return <ClearFilters disabled={isBlank && !isApplied} onClick={transcript.clearFilters} />;
}
