import type { Clock } from '../../foundation/clock';
import type { Readable } from '../../foundation/stores/Store';
import type { RoomCommands } from '../room/RoomCommands';
import type { ActionError } from './ActionError';
import type { LiveSource } from './LiveSource';
import type { MeetingFacts } from './meetingFacts';
import type { MeetingRecord } from './MeetingRecord';

/** What every part of a shown meeting stands on. */
export type DeskContext = {
  /** Whoever looks at the meeting. */
  userId: string;
  record: MeetingRecord;
  live: LiveSource;
  commands: RoomCommands;
  facts: Readable<MeetingFacts>;
  /** Seconds of meeting, as every clock on the screen shows them. */
  elapsedSeconds: Readable<number>;
  actionError: ActionError;
  clock: Clock;
};
