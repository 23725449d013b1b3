import './meetingPanels.css';
import type { ComponentProps } from 'react';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Spinner } from '../../foundation/widgets/Spinner';
import { ParticipantCard } from '../rows/ParticipantCard';
import { PanelHeading, type PanelLayout } from './PanelHeading';
import { panelTexts } from './panels.texts';

type CardProps = ComponentProps<typeof ParticipantCard>;

type ParticipantListProps = {
  participants: readonly MeetingParticipant[];
  layout: PanelLayout;
  /** The number in the heading. */
  count: number;
  isLoading?: boolean;
  /** The text in place of an empty list. */
  empty: string | false;
  isEnded: boolean;
  /** What else a card shows, or lets its reader do. */
  cardOf: (
    participant: MeetingParticipant,
  ) => Omit<CardProps, 'participant' | 'layout' | 'language' | 'isEnded'>;
};

/** Who is in the room of a meeting, or was: for members and for guests. */
export function ParticipantList({
  participants,
  layout,
  count,
  isLoading = false,
  empty,
  isEnded,
  cardOf,
}: ParticipantListProps) {
  const { language } = useLanguage();
  const isEmpty = participants.length === 0;
  return (
    <div className="MeetingPanel">
      {layout === 'phone' && (
        <PanelHeading title={panelTexts[language].headings.participants} count={count} />
      )}
      {isEmpty && isLoading && <Spinner />}
      {isEmpty && !isLoading && empty && <p className="MeetingPanel-empty">{empty}</p>}
      {!isEmpty && (
        <ul className="MeetingPanel-list">
          {participants.map((participant) => (
            <ParticipantCard
              key={participant.id}
              participant={participant}
              layout={layout}
              language={language}
              isEnded={isEnded}
              {...cardOf(participant)}
            />
          ))}
        </ul>
      )}
    </div>
  );
}
