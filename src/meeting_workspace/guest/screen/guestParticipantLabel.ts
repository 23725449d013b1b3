import type { UiLanguage } from '../../../foundation/ui_language/uiLanguage';
import type { MeetingParticipant } from '../../../foundation/records/meeting';
import { participantStatusLabel } from '../../room/participantStatusLabel';
import { participantJoinedLabel } from '../../rows/ParticipantCard';
import { joinStatusLabel } from './guestLabels';

/** Whether a participant is there; once the meeting is over, when they joined. */
export function guestParticipantLabel(
  participant: MeetingParticipant,
  { language, isEnded }: { language: UiLanguage; isEnded: boolean },
): string {
  if (isEnded) return participantJoinedLabel(participant, language);
  return participant.status === 'accepted'
    ? participantStatusLabel(participant, language)
    : joinStatusLabel(participant.status, language);
}
