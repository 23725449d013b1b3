import './recordingPage.css';
import type { ReactNode } from 'react';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { useRouter } from '../../foundation/navigation/useRouter';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ArrowLeft } from '../../foundation/widgets/icons';
import { RecordingThemeRoot } from '../look/RecordingThemeRoot';
import { useRecordingTheme } from '../look/useRecordingTheme';
import { recordingPageTexts } from './recordingPage.texts';

type RecordingPageFrameProps = {
  language: UiLanguage;
  /** Shown beside the way back. */
  title?: ReactNode;
  children?: ReactNode;
};

/** The frame of a meeting's page while the meeting is not there: the app draws none around it. */
export function RecordingPageFrame({ language, title, children }: RecordingPageFrameProps) {
  const { theme } = useRecordingTheme();
  const router = useRouter();
  return (
    <RecordingThemeRoot theme={theme} className="recording-page-shell RecordingPage">
      <header className="RecordingPage-header">
        <IconButton
          icon={ArrowLeft}
          label={recordingPageTexts[language].back}
          onClick={() => router.back('/dashboard')}
        />
        {title}
      </header>
      {children}
    </RecordingThemeRoot>
  );
}
