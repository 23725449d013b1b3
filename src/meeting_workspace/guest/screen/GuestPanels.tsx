import { useCallback } from 'react';
import { MarkdownContent } from '../../../foundation/markdown/MarkdownContent';
import type { TranscriptSegment } from '../../../foundation/records/transcript';
import { useStore } from '../../../foundation/stores/Store';
import { Activity, Clock, Folder, Users } from '../../../foundation/widgets/icons';
import { MeetingChatPanel } from '../../chat/MeetingChatPanel';
import { meetingScreenTexts } from '../../desk/meetingScreen.texts';
import { openInTranscript } from '../../follow/openInTranscript';
import { ListPanel } from '../../panels/ListPanel';
import { MeetingInfo } from '../../panels/MeetingInfo';
import { PanelHeading, type PanelLayout } from '../../panels/PanelHeading';
import { panelTexts } from '../../panels/panels.texts';
import { ImportantCard } from '../../rows/ImportantCard';
import { ParticipantCard } from '../../rows/ParticipantCard';
import { SpeakerLine } from '../../rows/SpeakerCard';
import { transcriptRowKey } from '../../transcript/segmentKeys';
import { formatShareClock } from './formatShareClock';
import { shareStatusLabel } from './guestLabels';
import { guestParticipantLabel } from './guestParticipantLabel';
import { useGuest, useGuestMeeting, useGuestTexts } from './useGuest';
import { useGuestRowOptions } from './useGuestRowOptions';

export function GuestSummary({ layout }: { layout: PanelLayout }) {
  const { language, texts } = useGuestTexts();
  const summary = useGuestMeeting((meeting) => meeting.summary);
  return (
    <div className="MeetingPanel">
      {layout === 'phone' && <PanelHeading title={meetingScreenTexts[language].tabs.summary} />}
      {summary ? (
        <MarkdownContent compact topHeading={layout === 'phone' ? 3 : 2} content={summary} />
      ) : (
        <p className="MeetingPanel-empty">{texts.noSummary}</p>
      )}
    </div>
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
    <ListPanel
      layout={layout}
      title={meetingScreenTexts[language].tabs.important}
      empty={<p className="MeetingPanel-empty">{meetingScreenTexts[language].noImportant}</p>}
    >
      {rows.map((row) => (
        <ImportantCard key={transcriptRowKey(row)} row={row} options={options} onOpen={open} />
      ))}
    </ListPanel>
  );
}

export function GuestParticipants({ layout }: { layout: PanelLayout }) {
  const { language, texts } = useGuestTexts();
  const participants = useGuestMeeting((meeting) => meeting.participants);
  const isEnded = useGuestMeeting((meeting) => meeting.isEnded);
  return (
    <ListPanel
      layout={layout}
      title={meetingScreenTexts[language].tabs.participants}
      empty={layout === 'desktop' && <p className="MeetingPanel-empty">{texts.noParticipants}</p>}
    >
      {participants.map((participant) => (
        <ParticipantCard
          key={participant.id}
          participant={participant}
          layout={layout}
          language={language}
          isEnded={isEnded}
          stateLabel={guestParticipantLabel(participant, { language, isEnded })}
        />
      ))}
    </ListPanel>
  );
}

/** Shown on phones only. */
export function GuestSpeakers() {
  const { language } = useGuestTexts();
  const speakers = useStore(useGuest().reading.speakers);
  return (
    <ListPanel
      layout="phone"
      title={panelTexts[language].headings.speakers}
      empty={<p className="MeetingPanel-empty">{meetingScreenTexts[language].noSpeakers}</p>}
    >
      {speakers.map((speaker) => (
        <SpeakerLine key={speaker.speaker} {...speaker} />
      ))}
    </ListPanel>
  );
}
