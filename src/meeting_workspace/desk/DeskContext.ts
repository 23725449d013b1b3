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
  /** Whoever looks at the meeting. */
  userId: string;
  /** Null until it has come. */
  record: MeetingRecord;
  live: LiveSource;
  clock: Clock;
  language: Store<UiLanguage>;
};

/** What every part of a shown meeting stands on. */
export type DeskContext = DeskSources & {
  /** What is done for everybody in the room of the running meeting. */
  commands: RoomCommands;
  facts: Readable<MeetingFacts>;
  /** Seconds of meeting, as every clock on the screen shows them. */
  elapsedSeconds: Readable<number>;
  actionError: ActionError;
};

type Circumstances = {
  projectRole: Readable<ProjectRole | null>;
  /** The end was asked for, and its answer is awaited. */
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
