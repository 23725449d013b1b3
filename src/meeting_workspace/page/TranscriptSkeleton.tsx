import './recordingPage.css';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { recordingPageTexts } from './recordingPage.texts';

const rows = [0, 1, 2, 3, 4];
const lines = ['30%', '92%', '64%'];

/** Grey shapes where the rows of a transcript will stand. */
export const TranscriptSkeleton = ({ language }: { language: UiLanguage }) => (
  <output className="TranscriptSkeleton" aria-label={recordingPageTexts[language].loading}>
    {rows.map((row) => (
      <div key={row} className="TranscriptSkeleton-row" aria-hidden>
        <span className="Skeleton-bar" />
        <Skeleton bars={lines} />
      </div>
    ))}
  </output>
);
