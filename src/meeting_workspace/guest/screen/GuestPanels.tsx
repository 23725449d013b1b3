import '../../panels/meetingPanels.css';
import { type ReactNode, useCallback } from 'react';
import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import type { TranscriptSegment } from '../../../foundation/records/transcript';
import { useStore } from '../../../foundation/stores/Store';
import { Activity, Clock, Folder, Users } from '../../../foundation/widgets/icons';
import { MeetingChatPanel } from '../../chat/MeetingChatPanel';
import { meetingScreenTexts } from '../../desk/meetingScreen.texts';
import { openInTranscript } from '../../follow/openInTranscript';
import { MeetingInfo } from '../../panels/MeetingInfo';
import { PanelHeading, type PanelLayout } from '../../panels/PanelHeading';
import { ParticipantList } from '../../panels/ParticipantList';
import { panelTexts } from '../../panels/panels.texts';
import { ImportantCard } from '../../rows/ImportantCard';
import { SpeakerLine } from '../../rows/SpeakerCard';
import { transcriptRowKey } from '../../transcript/segmentKeys';
import { formatShareClock } from './formatShareClock';
import { shareStatusLabel } from './guestLabels';
import { guestParticipantLabel } from './guestParticipantLabel';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';
import { useGuestRowOptions } from './useGuestRowOptions';

type PanelProps = {
  /** Given on phones only; on desktops the dock's tabs name the panels. */
  heading?: ReactNode;
  /** The text in place of an empty panel. */
  empty: string | false;
  children: ReactNode;
};

const Panel = ({ heading, empty, children }: PanelProps) => (
  <div className="MeetingPanel">
    {heading}
    {empty === false ? children : <p className="MeetingPanel-empty">{empty}</p>}
  </div>
);

export function GuestSummary({ layout }: { layout: PanelLayout }) {
  const { language, texts } = useGuestTexts();
  const summary = useGuestMeeting((meeting) => meeting.summary);
  return (
    <Panel
      heading={
        layout === 'phone' && <PanelHeading title={meetingScreenTexts[language].tabs.summary} />
      }
      empty={!summary && texts.noSummary}
    >
      <MarkdownContent compact topHeading={layout === 'phone' ? 3 : 2} content={summary} />
    </Panel>
  );
}

export function GuestChat() {
  const { meeting, conversation } = useGuest();
  const { language } = useGuestTexts();
  return <MeetingChatPanel language={language} conversation={conversation} onSend={meeting.ask} />;
}

export function GuestInfo() {
  const { meeting } = useGuest();
  const { language, texts } = useGuestTexts();
  const seconds = useStore(meeting.clock);
  const recording = useGuestMeeting((snapshot) => snapshot.recording);
  const isWaitingForOwner = useGuestMeeting((snapshot) => snapshot.isWaitingForOwner);
  const participants = useGuestMeeting((snapshot) => snapshot.participants);
  const { info, tabs } = meetingScreenTexts[language];
  const accepted = participants.filter(({ status }) => status === 'accepted').length;
  return (
    <MeetingInfo
      rows={[
        {
          icon: Folder,
          label: info.project,
          value: recording?.project_name || recording?.project_id || '-',
        },
        { icon: Clock, label: info.duration, value: formatShareClock(seconds) },
        { icon: Users, label: tabs.participants, value: String(accepted) },
        {
          icon: Activity,
          label: texts.status,
          value: shareStatusLabel({ recording, isWaitingForOwner }, language),
        },
      ]}
    />
  );
}

type ImportantProps = {
  layout: PanelLayout;
  /** Opens the transcript, to which each row leads. */
  showTranscript: () => void;
};

export function GuestImportant({ layout, showTranscript }: ImportantProps) {
  const { reading, follow } = useGuest();
  const { language } = useGuestTexts();
  const options = useGuestRowOptions(layout, 'important');
  const rows = useStore(reading.important);
  // Memoised: a new function would draw every card again.
  const open = useCallback(
    (row: TranscriptSegment) =>
      openInTranscript(row, { follow, show: showTranscript, bring: reading.bring }),
    [reading, follow, showTranscript],
  );
  return (
    <Panel
      heading={
        layout === 'phone' && (
          <PanelHeading title={panelTexts[language].headings.important} count={rows.length} />
        )
      }
      empty={rows.length === 0 && meetingScreenTexts[language].noImportant}
    >
      <ul className="MeetingPanel-list">
        {rows.map((row) => (
          <ImportantCard key={transcriptRowKey(row)} row={row} options={options} onOpen={open} />
        ))}
      </ul>
    </Panel>
  );
}

export function GuestParticipants({ layout }: { layout: PanelLayout }) {
  const { language, texts } = useGuestTexts();
  const participants = useGuestMeeting((meeting) => meeting.participants);
  const isEnded = useGuestMeeting((meeting) => meeting.isEnded);
  return (
    <ParticipantList
      participants={participants}
      layout={layout}
      count={participants.length}
      empty={layout === 'desktop' && texts.noParticipants}
      isEnded={isEnded}
      cardOf={(participant) => ({
        stateLabel: guestParticipantLabel(participant, { language, isEnded }),
      })}
    />
  );
}

/** Shown on phones only. */
export function GuestSpeakers() {
  const { language } = useGuestTexts();
  const speakers = useStore(useGuest().reading.speakers);
  return (
    <Panel
      heading={
        <PanelHeading title={panelTexts[language].headings.speakers} count={speakers.length} />
      }
      empty={speakers.length === 0 && meetingScreenTexts[language].noSpeakers}
    >
      <ul className="MeetingPanel-list">
        {speakers.map((speaker) => (
          <SpeakerLine key={speaker.speaker} {...speaker} />
        ))}
      </ul>
    </Panel>
  );
}
