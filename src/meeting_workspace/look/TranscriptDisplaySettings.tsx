import { useState } from 'react';
import { DisplaySettingsButton } from './DisplaySettingsButton';
import { TranscriptDisplayDialog } from './TranscriptDisplayDialog';
import type { TranscriptDisplayProps } from './TranscriptDisplayDialog';

/** The button that opens the display settings. */
export function TranscriptDisplaySettings({
  className,
  ...settings
}: TranscriptDisplayProps & { className?: string }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <DisplaySettingsButton
        language={settings.language}
        className={className}
        onClick={() => setIsOpen(true)}
      />
      {isOpen && <TranscriptDisplayDialog {...settings} onClose={() => setIsOpen(false)} />}
    </>
  );
}
