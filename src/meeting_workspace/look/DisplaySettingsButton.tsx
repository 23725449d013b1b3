import type { ComponentProps } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ALargeSmall } from '../../foundation/widgets/icons';
import { transcriptDisplayTexts } from './TranscriptDisplayDialog.texts';

type DisplaySettingsButtonProps = Omit<ComponentProps<typeof IconButton>, 'icon' | 'label'> & {
  language: UiLanguage;
};

export const DisplaySettingsButton = ({ language, ...button }: DisplaySettingsButtonProps) => (
  <IconButton
    {...button}
    icon={ALargeSmall}
    label={transcriptDisplayTexts[language].openLabel}
    aria-haspopup="dialog"
  />
);
