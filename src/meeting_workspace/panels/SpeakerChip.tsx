import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { RemovableChip } from '../../foundation/widgets/RemovableChip';
import { speakerTone } from '../look/speakerTones';
import { allSpeakers } from '../transcript/Transcript';
import { panelTexts } from './panels.texts';

type SpeakerChipProps = {
  /** The speaker whose words alone are shown, or `allSpeakers`. */
  speaker: string;
  name: string;
  onChange: (speaker: string) => void;
};

/** For phones: speakers are chosen on wider windows, and here the choice can only be taken back. */
export function SpeakerChip({ speaker, name, onChange }: SpeakerChipProps) {
  const { language } = useLanguage();
  return (
    speaker !== allSpeakers && (
      <RemovableChip
        label={name}
        hue={speakerTone(speaker)}
        removeLabel={panelTexts[language].clearSearch}
        onRemove={() => onChange(allSpeakers)}
      />
    )
  );
}
