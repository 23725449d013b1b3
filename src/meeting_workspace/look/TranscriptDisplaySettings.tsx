import { useState } from 'react';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ALargeSmall } from '../../foundation/widgets/icons';
import { TranscriptDisplayDialog } from './TranscriptDisplayDialog';
import type { TranscriptDisplayProps } from './TranscriptDisplayDialog';
import { transcriptDisplayTexts } from './TranscriptDisplaySettings.texts';

/** The button that opens the display settings. */
export function TranscriptDisplaySettings({
  className,
  ...settings
}: TranscriptDisplayProps & { className?: string }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <IconButton
        className={className}
        icon={ALargeSmall}
        label={transcriptDisplayTexts[settings.language].openLabel}
        aria-haspopup="dialog"
        onClick={() => setIsOpen(true)}
      />
      {isOpen && <TranscriptDisplayDialog {...settings} onClose={() => setIsOpen(false)} />}
    </>
  );
}
