import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { RemovableChip } from '../../foundation/widgets/RemovableChip';
import { speakerTone } from '../look/speakerTones';
import { panelTexts } from './panels.texts';

type SpeakerChipProps = {
  speaker: string;
  name: string;
  language: UiLanguage;
  onRemove: () => void;
};

/** Names the speaker whose words alone are shown, and takes that filter off. */
export const SpeakerChip = ({ speaker, name, language, onRemove }: SpeakerChipProps) => (
  <RemovableChip
    label={name}
    hue={speakerTone(speaker)}
    removeLabel={panelTexts[language].clearSearch}
    onRemove={onRemove}
  />
);
