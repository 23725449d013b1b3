/*
 * Turns a fault, told apart by its `type`, into calls on a connection. `openLine` decides how the
 * host's line begins, while `strikeLine` acts on one that is already there. What could befall any
 * connection is handed on to `strikeEnd`, which needs just the `LineEnd` and so also suits lines
 * other than the host's.
 */
import type { LineFault, LiveFault, OpeningFault } from './faults.ts';
import type { LineEnd } from './LineEnd.ts';
import type { OwnerLine } from './OwnerLine.ts';
import { bytesPerSecond } from './ReceivedSound.ts';

/** Begins a connection, in the usual way or with a fault. */
export function openLine(line: OwnerLine, fault: OpeningFault | undefined): void {
  switch (fault?.type) {
    case 'say_nothing':
      return;
    case 'error':
      return line.end.say(fault);
    case 'close':
      return line.end.close(fault.code);
    case 'ready_late':
      return line.end.after(fault.forMs, () => line.begin());
    case 'provider_away':
      // The provider is lost first, and the line begins after the same length of time.
      line.loseProvider(fault.forMs);
      return line.end.after(fault.forMs, () => line.begin());
    case 'ready_without_recording':
      return line.begin({ recording_id: undefined });
    case 'ready_and_sentences':
      line.begin();
      return line.hearSpeech(9 * bytesPerSecond);
    case 'refuse': // never gets this far
    case undefined:
      line.begin();
  }
}

/** Lets something happen to any open connection. */
export function strikeEnd(end: LineEnd, fault: LineFault): void {
  switch (fault.type) {
    case 'cut':
      return end.cut();
    case 'close':
      return end.close(fault.code);
    case 'freeze':
      return end.fallSilent();
    case 'die':
      return end.die();
    case 'say':
      return end.say(fault.message);
    case 'say_text':
      return end.sayText(fault.text);
  }
}

/** Lets something happen to the host's connection. */
export function strikeLine(line: OwnerLine, fault: LiveFault): void {
  const { end, meeting } = line;
  switch (fault.type) {
    case 'provider_away':
      return line.loseProvider(fault.forMs);
    case 'long_transcript': {
      // The goal is fixed before the loop, since `hear` raises the count: with 12 sentences and
      // 3000 asked for, it goes on until there are 3012. The whole list then goes out in one
      // message, not one for each sentence.
      const wanted = meeting.sentences + fault.sentences;
      while (meeting.sentences < wanted) meeting.hear(bytesPerSecond);
      return end.say({ type: 'speakers_update', segments: meeting.segments });
    }
    case 'replay': {
      const everyMs = 100;
      const times = Math.ceil(fault.forMs / everyMs);
      // Rounding up the number of turns doesn't change the total, as the speech is divided by the
      // rounded number: 6 seconds of speech in 250 ms make 3 turns of 2 seconds each.
      const bytes = (fault.speechSeconds / times) * bytesPerSecond;
      return end.repeat(times, everyMs, () => line.hearSpeech(bytes));
    }
    case 'guest_asks':
      meeting.room.admit(fault.display_name);
      return;
    case 'end':
      return line.finish({ done: { auto_finalized_reason: fault.auto_finalized_reason } });
    case 'cut':
    case 'close':
    case 'freeze':
    case 'die':
    case 'say':
    case 'say_text':
      return strikeEnd(end, fault);
  }
}
