import { z } from 'zod';
import type { Person } from '../records.ts';
import type { LiveMeeting } from './LiveMeeting.ts';
import { bytesPerSecond } from './ReceivedSound.ts';

/** What a colleague does in a meeting of their own. */
export const colleaguesAct = z.discriminatedUnion('type', [
  /** A sentence takes three seconds; what is begun stays a partial one. */
  z.strictObject({ type: z.literal('speak'), seconds: z.number().positive() }),
  z.strictObject({ type: z.literal('pause') }),
  z.strictObject({ type: z.literal('resume') }),
  /** Their line is gone, and the others wait. */
  z.strictObject({ type: z.literal('leave') }),
  z.strictObject({ type: z.literal('return') }),
  z.strictObject({ type: z.literal('write_note'), content: z.string() }),
  z.strictObject({ type: z.literal('summarise'), text: z.string() }),
  /** Somebody with the meeting's link asks to be let in. */
  z.strictObject({ type: z.literal('guest_asks'), display_name: z.string() }),
  z.strictObject({
    type: z.literal('end'),
    error_code: z.int().optional(),
    auto_finalized_reason: z.string().optional(),
  }),
]);

export type ColleaguesAct = z.infer<typeof colleaguesAct>;

export function actAsHost(meeting: LiveMeeting, host: Person, act: ColleaguesAct): void {
  const { room } = meeting;
  switch (act.type) {
    case 'speak':
      meeting.hear(act.seconds * bytesPerSecond);
      return;
    case 'pause':
      meeting.setState('paused');
      return;
    case 'resume':
      meeting.setState('recording');
      return;
    case 'leave':
      meeting.loseHost();
      return room.see(host, { connected: false });
    case 'return':
      meeting.open(host, null);
      return;
    case 'write_note':
      return room.addNote(host, {
        content: act.content,
        elapsed_seconds: Math.floor(meeting.seconds),
      });
    case 'summarise':
      return meeting.summarise(act.text);
    case 'guest_asks':
      room.admit(act.display_name);
      return;
    case 'end':
      meeting.hearLast();
      return meeting.end({ ...act, status: act.error_code === undefined ? 'done' : 'error' });
  }
}
