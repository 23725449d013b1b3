import './meetingPhone.css';
import type { ReactNode } from 'react';
import { useVisualViewport } from '../../foundation/widgets/useVisualViewport';

/** Fits a meeting into the room above a phone's keyboard, which would cover the field in use. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <main className="PhoneMeeting" style={useVisualViewport() ?? undefined}>
      {children}
    </main>
  );
}
