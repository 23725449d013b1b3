import './meetingCards.css';
import { memo } from 'react';
import { formatTime } from '../../foundation/format/dates';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import { IconButton } from '../../foundation/widgets/IconButton';
import { Check, X } from '../../foundation/widgets/icons';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { participantStatusLabel } from '../room/participantStatusLabel';
import { participantCardTexts } from './ParticipantCard.texts';

type ParticipantCardProps = {
  participant: MeetingParticipant;
  /** Phones show less. */
  layout: 'phone' | 'desktop';
  language: UiLanguage;
  /** Once the meeting is over, the card tells when people joined, not whether they are there. */
  isEnded: boolean;
  /** What guests read about a participant; without it the card says what members read. */
  stateLabel?: string;
  canModerate?: boolean;
  isModerating?: boolean;
  onModerate?: (id: string, action: 'accept' | 'reject') => void;
};

export const ParticipantCard = memo(function ParticipantCard({
  participant,
  layout,
  language,
  isEnded,
  stateLabel,
  canModerate = false,
  isModerating = false,
  onModerate,
}: ParticipantCardProps) {
  const { id, display_name: name, status } = participant;
  const texts = participantCardTexts[language];
  const isDesktop = layout === 'desktop';
  const hasPresence = isDesktop && !isEnded && status === 'accepted';
  return (
    <li className="ParticipantCard" data-status={status}>
      <span className="ParticipantCard-picture">
        <UserAvatar name={name || '?'} avatarUrl={participant.avatar_url} />
        {hasPresence && <i data-hue={participant.connected ? 'green' : 'slate'} />}
      </span>
      <span className="ParticipantCard-lines">
        <span className="ParticipantCard-name">
          {name}
          {isDesktop && participant.is_creator && (
            <span className="ParticipantCard-host">{texts.host}</span>
          )}
        </span>
        <span className="ParticipantCard-state">
          {stateLabel ??
            (isDesktop
              ? describe(participant, language, isEnded)
              : participantStatusLabel(participant, language))}
        </span>
      </span>
      {canModerate && status === 'pending' && (
        <span className="ParticipantCard-actions">
          <IconButton
            icon={Check}
            label={texts.acceptGuest(name)}
            title={texts.accept}
            busy={isModerating}
            onClick={() => onModerate?.(id, 'accept')}
          />
          <IconButton
            icon={X}
            label={texts.rejectGuest(name)}
            title={texts.reject}
            disabled={isModerating}
            onClick={() => onModerate?.(id, 'reject')}
          />
        </span>
      )}
    </li>
  );
});

function describe(participant: MeetingParticipant, language: UiLanguage, isEnded: boolean): string {
  const texts = participantCardTexts[language];
  const kind = participant.join_type === 'share_guest' ? texts.guest : texts.member;
  // People who were refused, or never let in, did not join.
  const hasJoined = isEnded && participant.status === 'accepted';
  const state = hasJoined
    ? participantJoinedLabel(participant, language)
    : participantStatusLabel(participant, language);
  return [kind, state].filter(Boolean).join(' · ');
}

export function participantJoinedLabel(
  { created_at: createdAt, updated_at: updatedAt }: MeetingParticipant,
  language: UiLanguage,
): string {
  const joinedAt = createdAt || updatedAt;
  const time = joinedAt ? formatTime(joinedAt, language) : '--:--';
  return participantCardTexts[language].joined(time);
}
