import { createContext, useContext } from 'react';
import type { MeetingDesk } from './MeetingDesk';

export const MeetingDeskContext = createContext<MeetingDesk | null>(null);

/** The meeting that the screen shows. It is the same object for as long as the screen is there. */
export function useMeetingDesk(): MeetingDesk {
  const desk = useContext(MeetingDeskContext);
  if (!desk) throw new Error('useMeetingDesk must be used on the screen of a meeting');
  return desk;
}
