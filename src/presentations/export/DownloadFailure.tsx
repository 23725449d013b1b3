import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { IconButton } from '../../foundation/widgets/IconButton';
import { X } from '../../foundation/widgets/icons';
import { Overlay } from '../../foundation/widgets/dialogs/Overlay';
import { DeckMessage } from '../decks/DeckMessage';
import { presentationTexts } from '../decks/presentations.texts';

type DownloadFailureProps = {
  title: string;
  text: string;
  language: UiLanguage;
  onClose: () => void;
};

/** Looks like a deck that can't be played. */
export const DownloadFailure = ({ title, text, language, onClose }: DownloadFailureProps) => (
  <Overlay className="DeckShow" shape="screen" level="sheet" aria-label={title} onClose={onClose}>
    <DeckMessage>{text}</DeckMessage>
    <IconButton
      className="DeckShow-close"
      icon={X}
      label={presentationTexts[language].close}
      onClick={onClose}
    />
  </Overlay>
);
