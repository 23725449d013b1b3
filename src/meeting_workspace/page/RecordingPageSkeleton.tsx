import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { recordingPageTexts } from './recordingPage.texts';
import { RecordingPageFrame } from './RecordingPageFrame';
import { TranscriptSkeleton } from './TranscriptSkeleton';

type RecordingPageSkeletonProps = {
  language: UiLanguage;
  /** The meeting's name, where a list that led here has told it. */
  name?: string;
};

/** Stands in place of a meeting's screen until its record has come. */
export const RecordingPageSkeleton = ({ language, name }: RecordingPageSkeletonProps) => (
  <RecordingPageFrame
    language={language}
    title={
      <>
        <span className="RecordingPage-mark" />
        {name ? (
          <h1 className="RecordingPage-name Truncate">{name}</h1>
        ) : (
          <Skeleton className="RecordingPage-name" bars={['11rem']} />
        )}
        <div className="RecordingPage-status" aria-hidden>
          <Skeleton bars={['6rem']} />
          <Skeleton bars={['3rem']} />
        </div>
      </>
    }
  >
    <div className="RecordingPage-panels">
      <div className="RecordingPage-transcript">
        <div className="Tabs" role="tablist" aria-label="Meeting sections">
          {recordingPageTexts[language].tabs.map((label, index) => (
            <span
              key={label}
              role="tab"
              className="Tabs-tab"
              aria-selected={index === 0}
              aria-disabled
            >
              {label}
            </span>
          ))}
        </div>
        <TranscriptSkeleton language={language} />
      </div>
    </div>
  </RecordingPageFrame>
);
