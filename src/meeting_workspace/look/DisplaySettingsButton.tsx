import type { ComponentProps } from 'react';
import { useLanguage } from '../../foundation/language/LanguageProvider';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ALargeSmall } from '../../foundation/widgets/icons';
import { transcriptDisplayTexts } from './TranscriptDisplaySettings.texts';

type DisplaySettingsButtonProps = Omit<ComponentProps<typeof IconButton>, 'icon' | 'label'>;

export function DisplaySettingsButton(button: DisplaySettingsButtonProps) {
  const { language } = useLanguage();
  const label = transcriptDisplayTexts[language].openLabel;
  return <IconButton {...button} icon={ALargeSmall} label={label} aria-haspopup="dialog" />;
}
