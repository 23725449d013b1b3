import { useLanguage } from '../../../foundation/ui_language/LanguageProvider';
import type { StatusDotLook } from '../../panels/StatusWords';
import type { GuestSnapshot } from '../GuestSnapshot';
import { shareStatusLabel } from './guestLabels';
import { useGuestMeeting } from './useGuest';

function dotLook({ isWaitingForOwner, showsLive, recording }: GuestSnapshot): StatusDotLook {
  if (isWaitingForOwner) return waiting;
  if (showsLive) return live;
  return recording?.status === 'done' ? done : other;
}

const waiting: StatusDotLook = { 'data-hue': 'amber' };
const live: StatusDotLook = { 'data-motion': 'live' };
const done: StatusDotLook = { 'data-hue': 'violet' };
const other: StatusDotLook = { 'data-hue': 'slate' };

/** What the meeting is doing, as a word and the look of its dot. */
export function useGuestStatus() {
  const { language } = useLanguage();
  const label = useGuestMeeting((meeting) => shareStatusLabel(meeting, language));
  return { label, look: useGuestMeeting(dotLook) };
}
