import './meetingPhone.css';
import type { ReactNode } from 'react';
import { useVisualViewport } from '../../foundation/widgets/useVisualViewport';

/** What is written at the lower edge, such as a question, stays in sight with the bars on top. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  return (
    <main className="PhoneMeeting" style={useVisualViewport() ?? undefined}>
      {children}
    </main>
  );
}
