import { createContext, useContext } from 'react';
import { useLanguage } from '../../../foundation/ui_language/LanguageProvider';
import { useStore } from '../../../foundation/stores/Store';
import type { MeetingConversation } from '../../chat/MeetingConversation';
import type { FollowScroll } from '../../follow/FollowScroll';
import type { TranscriptOrder } from '../../look/transcriptOrder';
import type { GuestMeeting } from '../GuestMeeting';
import type { GuestSnapshot } from '../GuestSnapshot';
import type { GuestReading } from './GuestReading';
import { guestScreenTexts } from './guestScreen.texts';

type Guest = {
  token: string;
  meeting: GuestMeeting;
  reading: GuestReading;
  conversation: MeetingConversation;
  follow: FollowScroll;
  order: TranscriptOrder;
  openDisplaySettings: () => void;
  openShareSettings: () => void;
};

export const GuestContext = createContext<Guest | null>(null);

/** The shared meeting that the screen shows, and how its guest reads it. */
export function useGuest(): Guest {
  const guest = useContext(GuestContext);
  if (!guest) throw new Error('useGuest must be used on the screen of a shared meeting');
  return guest;
}

export const useGuestMeeting = <Part>(select: (snapshot: GuestSnapshot) => Part): Part =>
  useStore(useGuest().meeting, select);

export function useGuestTexts() {
  const { language } = useLanguage();
  return { language, texts: guestScreenTexts[language] };
}
