import type { StatusDotLook } from '../../panels/StatusWords';
import type { GuestSnapshot } from '../GuestSnapshot';
import { shareStatusLabel } from './guestLabels';
import { useGuestMeeting, useGuestTexts } from './useGuest';

/** The guest was let in, but the line to the meeting is lost. */
const isCutOff = ({ isFollowing, isConnected }: GuestSnapshot) => isFollowing && !isConnected;

function dotLook(meeting: GuestSnapshot): StatusDotLook {
  const { isWaitingForOwner, showsLive, recording } = meeting;
  if (isCutOff(meeting)) return connecting;
  if (isWaitingForOwner) return waiting;
  if (showsLive) return live;
  return recording?.status === 'done' ? done : other;
}

const connecting: StatusDotLook = { 'data-hue': 'amber', 'data-motion': 'working' };
const waiting: StatusDotLook = { 'data-hue': 'amber' };
const live: StatusDotLook = { 'data-motion': 'live' };
const done: StatusDotLook = { 'data-hue': 'violet' };
const other: StatusDotLook = { 'data-hue': 'slate' };

/** What the meeting is doing, as a word and the look of its dot. */
export function useGuestStatus() {
  const { language, texts } = useGuestTexts();
  const label = useGuestMeeting((meeting) =>
    isCutOff(meeting) ? texts.lineLost : shareStatusLabel(meeting, language),
  );
  return { label, look: useGuestMeeting(dotLook) };
}
