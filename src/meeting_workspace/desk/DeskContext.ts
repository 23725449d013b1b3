import type { Clock } from '../../foundation/clock';
import type { ProjectRole } from '../../foundation/records/project';
import { isSameData } from '../../foundation/stores/isSameData';
import { derive, type Readable, type Store } from '../../foundation/stores/Store';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { RoomCommands } from '../room/RoomCommands';
import { ActionError } from './ActionError';
import type { LiveSource } from './LiveSource';
import { type MeetingFacts, meetingFacts, type MeetingPlace } from './meetingFacts';
import type { MeetingRecord } from './MeetingRecord';
import { shownElapsedSeconds } from './shownValues';

type DeskSources = {
  /** The user who has the meeting open. */
  userId: string;
  /** Holds null until the record is loaded. */
  record: MeetingRecord;
  live: LiveSource;
  clock: Clock;
  language: Store<UiLanguage>;
};

/** What all parts of a meeting's screen share. */
export type DeskContext = DeskSources & {
  /** Sends commands to everybody in the room of the running meeting. */
  commands: RoomCommands;
  facts: Readable<MeetingFacts>;
  /** The meeting's length so far in seconds, the same for every clock on the screen. */
  elapsedSeconds: Readable<number>;
  actionError: ActionError;
};

type Circumstances = {
  projectRole: Readable<ProjectRole | null>;
  /** True from the user's request to end the meeting until the server answers. */
  isEnding: Readable<boolean>;
  place: Readable<MeetingPlace>;
  /** Whether the user's own session is live in another meeting. */
  isLiveElsewhere: Readable<boolean>;
};

export function deskContext(
  sources: DeskSources,
  { projectRole, isEnding, place, isLiveElsewhere }: Circumstances,
): DeskContext {
  const { userId, record, live, clock } = sources;
  const facts = derive(
    [
      record,
      projectRole,
      derive([live], ({ state }) => state),
      derive([live], ({ following }) => following),
      derive([live], ({ isEndConfirmed }) => isEndConfirmed),
      isEnding,
      place,
      isLiveElsewhere,
    ],
    (recording, role, state, following, isEndConfirmed, ending, heldAt, elsewhere) =>
      meetingFacts({
        recording,
        userId,
        projectRole: role,
        live: { state, following, isEndConfirmed },
        isEnding: ending,
        place: heldAt,
        isLiveElsewhere: elsewhere,
      }),
    isSameData,
  );
  return {
    ...sources,
    commands: new RoomCommands(live.sendRoomCommand, clock),
    facts,
    elapsedSeconds: derive([record, live, facts], shownElapsedSeconds),
    actionError: new ActionError(),
  };
}
