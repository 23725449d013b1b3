import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { IconButton } from '../../foundation/widgets/IconButton';
import { FunnelX } from '../../foundation/widgets/icons';
import { Select } from '../../foundation/widgets/fields/Select';
import type { MeetingSpeaker } from '../room/MeetingSpeakers';
import { allSpeakers } from '../transcript/Transcript';
import { desktopMeetingTexts } from './desktopMeeting.texts';

type SpeakerFilterProps = {
  speakers: readonly MeetingSpeaker[];
  value: string;
  onChange: (speaker: string) => void;
};

export function SpeakerFilter({ speakers, value, onChange }: SpeakerFilterProps) {
  const texts = desktopMeetingTexts[useLanguage().language];
  // The server may have found out since that it was somebody else.
  const isGone = value !== allSpeakers && !speakers.some(({ speaker }) => speaker === value);
  return (
    <Select
      aria-label={texts.filterSpeaker}
      value={value}
      onChange={(event) => onChange(event.target.value)}
    >
      <option value={allSpeakers}>{texts.allSpeakers}</option>
      {isGone && <option value={value}>{value}</option>}
      {speakers.map(({ speaker, name }) => (
        <option key={speaker} value={speaker}>
          {name}
        </option>
      ))}
    </Select>
  );
}

export function ClearFilters({ disabled, onClick }: { disabled: boolean; onClick: () => void }) {
  const texts = desktopMeetingTexts[useLanguage().language];
  return (
    <IconButton
      icon={FunnelX}
      label={texts.clearFilters}
      title={texts.clearFiltersHint}
      disabled={disabled}
      onClick={onClick}
    />
  );
}
