import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Button } from '../../foundation/widgets/Button';
import { recordingPageTexts } from './recordingPage.texts';
import { RecordingPageFrame } from './RecordingPageFrame';

type RecordingPageFailureProps = {
  language: UiLanguage;
  problem?: 'failed' | 'pending';
  /** The server's own words, where it gave any. */
  reason?: string;
  onRetry: () => void;
};

/** Shown in place of a meeting that could not be loaded. */
export const RecordingPageFailure = ({
  language,
  problem = 'failed',
  reason,
  onRetry,
}: RecordingPageFailureProps) => (
  <RecordingPageFrame language={language}>
    <div className="PageMessage" role="alert">
      <p>{reason || recordingPageTexts[language][problem]}</p>
      <Button onClick={onRetry}>{recordingPageTexts[language].retry}</Button>
    </div>
  </RecordingPageFrame>
);
