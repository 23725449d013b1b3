import { useStore } from '../../foundation/stores/Store';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { AutoScrollButton } from '../panels/AutoScrollButton';
import type { MeetingLayoutProps } from '../panels/layoutProps';
import { SpeakerChip } from '../panels/SpeakerChip';
import { TranscriptSearch } from '../panels/TranscriptSearch';
import { speakerName } from '../room/MeetingSpeakers';

/** The search above the transcript, for as long as the reader wants it there. */
export function PhoneSearch(transcript: Pick<MeetingLayoutProps, 'order' | 'follow'>) {
  const isLive = useStore(useMeetingDesk().facts, (facts) => facts.isLive);
  return (
    <div className="PhoneMeeting-search">
      <TranscriptSearch layout="phone" />
      {isLive && <AutoScrollButton {...transcript} />}
      <ChosenSpeaker />
    </div>
  );
}

function ChosenSpeaker() {
  const { transcript, speakers } = useMeetingDesk();
  const speaker = useStore(transcript.filter, (filter) => filter.speaker);
  const labels = useStore(speakers.labels);
  return (
    <SpeakerChip
      speaker={speaker}
      name={speakerName(labels, speaker)}
      onChange={transcript.filterSpeaker}
    />
  );
}
