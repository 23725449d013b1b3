import './meetingHeader.css';
import { Fragment, type ReactNode } from 'react';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../foundation/stores/Store';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ArrowLeft, ChartNoAxesColumn, Download, Trash2 } from '../../foundation/widgets/icons';
import type { HeaderControl } from '../desk/meetingFacts';
import { meetingScreenTexts } from '../desk/meetingScreen.texts';
import { useMeetingDesk } from '../desk/useMeetingDesk';
import { DisplaySettingsButton } from '../look/DisplaySettingsButton';
import { desktopMeetingTexts } from './desktopMeeting.texts';
import { MeetingName } from './MeetingName';
import { MeetingStatus } from './MeetingStatus';
import {
  PauseButton,
  ResumeMeetingButton,
  SessionProgress,
  SettingsButton,
  ShareButton,
  StartButton,
  StopButton,
} from './RunningControls';

/** The id of the element that takes the dock's own buttons. */
export const dockActionsId = 'recording-dock-header-actions';

export function MeetingHeader({ openDisplaySettings }: { openDisplaySettings: () => void }) {
  const { leaveWorkspace } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <header className="MeetingHeader">
      <IconButton
        icon={ArrowLeft}
        label={meetingScreenTexts[language].back}
        onClick={leaveWorkspace}
      />
      <span className="MeetingHeader-mark" aria-hidden>
        <ChartNoAxesColumn size={18} />
      </span>
      <div className="MeetingHeader-titles">
        <MeetingName />
        <MeetingStatus />
      </div>
      <HeaderActions openDisplaySettings={openDisplaySettings} />
    </header>
  );
}

/** The buttons that run the meeting. A divider sets them apart from those that change its looks. */
const sessionControls = new Set<HeaderControl>(['start', 'pause', 'resume', 'stop', 'progress']);

function HeaderActions({ openDisplaySettings }: { openDisplaySettings: () => void }) {
  const { header, headerNote } = useStore(useMeetingDesk().facts, (facts) => facts.controls);
  const { language } = useLanguage();
  const controls: Record<HeaderControl, ReactNode> = {
    resumeMeeting: <ResumeMeetingButton />,
    download: <DownloadButton />,
    delete: <DeleteButton />,
    share: <ShareButton />,
    dock: <div id={dockActionsId} className="MeetingHeader-dock" />,
    display: <DisplaySettingsButton language={language} onClick={openDisplaySettings} />,
    settings: <SettingsButton />,
    start: <StartButton />,
    pause: <PauseButton isPaused={false} />,
    resume: <PauseButton isPaused />,
    stop: <StopButton />,
    progress: <SessionProgress />,
  };
  const firstOfSession = header.find((control) => sessionControls.has(control));
  return (
    <div className="MeetingHeader-actions">
      {header.map((control) => (
        // "pause" and "resume" share a key: as one button it keeps the focus when it is pressed.
        <Fragment key={control === 'resume' ? 'pause' : control}>
          {control === firstOfSession && <span className="MeetingHeader-divider" />}
          {controls[control]}
        </Fragment>
      ))}
      {headerNote && (
        <p className="MeetingHeader-note">{desktopMeetingTexts[language].notes[headerNote]}</p>
      )}
    </div>
  );
}

function DownloadButton() {
  const { exports } = useMeetingDesk();
  const { language } = useLanguage();
  return (
    <IconButton
      icon={Download}
      label={meetingScreenTexts[language].download.desktop}
      busy={useStore(exports.isDownloading)}
      onClick={() => void exports.downloadTranscript()}
    />
  );
}

function DeleteButton() {
  const { deletion } = useMeetingDesk();
  const { language } = useLanguage();
  const state = useStore(deletion.state);
  return (
    <IconButton
      className="MeetingHeader-delete"
      icon={Trash2}
      label={meetingScreenTexts[language].deleteMeeting}
      busy={state === 'deleting' || state === 'deleted'}
      onClick={deletion.requestDelete}
    />
  );
}
