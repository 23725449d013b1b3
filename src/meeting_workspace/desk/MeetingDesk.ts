import { apiClient } from '../../foundation/api/apiClient';
import { type Clock, systemClock } from '../../foundation/clock';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { ActiveMeetingSummary } from '../../foundation/meeting/activeMeeting';
import { projectDetailHref } from '../../foundation/navigation/routes';
import type { ChatTurn, MeetingChatAnswer } from '../../foundation/records/chat';
import type { Recording } from '../../foundation/records/recording';
import { isSameData } from '../../foundation/stores/isSameData';
import { derive, type Readable, Store, watch } from '../../foundation/stores/Store';
import { MeetingDeletion } from '../actions/MeetingDeletion';
import { MeetingExports } from '../actions/MeetingExports';
import { MeetingShare } from '../actions/MeetingShare';
import { MeetingTitle } from '../actions/MeetingTitle';
import type { TranscriptOrder } from '../look/transcriptOrder';
import { MeetingConversation } from '../chat/MeetingConversation';
import type { createLiveViewerFeed } from '../../meeting_capture/liveViewerFeed';
import type { ServerMessage } from '../../meeting_capture/serverMessage';
import { createLiveSession } from '../../meeting_capture/useLiveRecording';
import { takeClosingWork } from '../live/closingWork';
import { FollowedMeeting, joinLiveStates } from '../live/FollowedMeeting';
import { MeetingEnd } from '../live/MeetingEnd';
import { MeetingSettings } from '../live/MeetingSettings';
import { MeetingSummaries } from '../live/MeetingSummaries';
import { ownLiveState } from '../live/ownSession';
import { RunningMeeting } from '../live/RunningMeeting';
import { handleRoomEvent } from '../room/handleRoomEvent';
import { JoinRequests } from '../room/JoinRequests';
import { MeetingDocuments } from '../room/MeetingDocuments';
import { MeetingNotes } from '../room/MeetingNotes';
import { MeetingPeople } from '../room/MeetingPeople';
import { MeetingSpeakers } from '../room/MeetingSpeakers';
import { RoomCommands } from '../room/RoomCommands';
import { ImportantMarks } from '../transcript/ImportantMarks';
import { meetingRows, type MeetingRows } from '../transcript/meetingRows';
import { Transcript } from '../transcript/Transcript';
import { ActionError } from './ActionError';
import type { DeskContext } from './DeskContext';
import type { LiveSource } from './LiveSource';
import { type MeetingFacts, meetingFacts } from './meetingFacts';
import { MeetingLoader } from './MeetingLoader';
import { MeetingRecord } from './MeetingRecord';
import { meetingSummary } from './meetingSummary';
import type { MeetingProblems } from './problems';
import { ProjectRoleStore } from './ProjectRoleStore';
import {
  meetingPanelCounts,
  type MeetingPanelCounts,
  type MeetingTab,
  shownElapsedSeconds,
} from './shownValues';

export type MeetingDeskOptions = {
  recordingId: string;
  /** Whoever looks at the meeting. */
  userId: string;
  /** The meeting's record, where the caller has it already. */
  initialRecording?: Recording | null;
  order: TranscriptOrder;
  language?: UiLanguage;
  /** The microphone that was opened while the meeting was set up. */
  initialAudioStream?: MediaStream | null;
  createSession?: typeof createLiveSession;
  createFeed?: typeof createLiveViewerFeed;
  /** Whether the user's own session is live in another meeting. */
  isLiveElsewhere?: Readable<boolean>;
  clock?: Clock;
};

/** What the meeting asks of whatever shows it. */
export type MeetingDeskHandlers = {
  /** The user wants to go back to where the meeting is listed. */
  onLeave?: (listHref: string) => void;
  /** The user has read that the meeting was deleted. */
  onDeleted?: (listHref: string) => void;
  onStateChange?: (summary: ActiveMeetingSummary) => void;
  /** The live meeting has ended. */
  onComplete?: (recordingId: string) => void;
  /** From a page, which can be left: the meeting is to go on elsewhere, with this record. */
  onResume?: (recording: Recording) => void;
};

/**
 * One shown meeting, without React: everything that its screen holds and does. Each panel subscribes
 * to the store that it shows, with `useStore(desk.…)`. Nothing here knows whether the screen is a
 * phone's or a desktop's, so all of it survives a change between them.
 */
export class MeetingDesk implements DeskContext {
  readonly userId: string;
  readonly live: LiveSource;
  /** What is done for everybody in the room of the running meeting. */
  readonly commands: RoomCommands;
  readonly clock: Clock;
  readonly language: Store<UiLanguage>;
  /** Null until it has come. */
  readonly record: MeetingRecord;
  /** Until the first load has settled. */
  readonly isLoading: Readable<boolean>;
  readonly facts: Readable<MeetingFacts>;
  readonly elapsedSeconds: Readable<number>;
  readonly actionError = new ActionError();
  readonly problems: Readable<MeetingProblems>;
  readonly panelCounts: Readable<MeetingPanelCounts>;
  /** The meeting as the rest of the app is told of it. */
  readonly summary: Readable<ActiveMeetingSummary | null>;
  /** The phone's open section. */
  readonly tab = new Store<MeetingTab>('transcript');
  readonly conversation = new MeetingConversation();

  readonly transcript: Transcript;
  readonly marks: ImportantMarks;
  readonly rows: MeetingRows;
  readonly speakers: MeetingSpeakers;
  readonly notes: MeetingNotes;
  readonly people: MeetingPeople;
  readonly documents: MeetingDocuments;

  readonly followed: FollowedMeeting;
  readonly joinRequests: JoinRequests;
  readonly running: RunningMeeting;
  readonly ending: MeetingEnd;
  readonly settings: MeetingSettings;
  readonly summaries: MeetingSummaries;

  readonly title: MeetingTitle;
  readonly deletion: MeetingDeletion;
  readonly share: MeetingShare;
  readonly exports: MeetingExports;

  readonly #loader: MeetingLoader;
  readonly #projectRole = new ProjectRoleStore();
  #handlers: MeetingDeskHandlers = {};
  readonly #releases: (() => void)[] = [];

  constructor({
    recordingId,
    userId,
    initialRecording = null,
    order,
    language = 'en',
    initialAudioStream = null,
    createSession = createLiveSession,
    createFeed,
    isLiveElsewhere = new Store(false),
    clock = systemClock,
  }: MeetingDeskOptions) {
    this.userId = userId;
    this.clock = clock;
    const session = createSession({ projectId: '', initialAudioStream });
    this.followed = new FollowedMeeting(this, recordingId, createFeed);
    const { feed } = this.followed;
    const live: LiveSource = {
      ...joinLiveStates(ownLiveState(session), feed),
      levels: session.levels,
      sendRoomCommand: (command) =>
        session.sendRoomCommand(command) || feed.sendRoomCommand(command),
    };
    this.live = live;
    this.commands = new RoomCommands(this);
    this.language = new Store(language);
    this.record = new MeetingRecord(recordingId, initialRecording);
    this.ending = new MeetingEnd(this, session);
    this.facts = derive(
      [
        this.record,
        this.#projectRole,
        derive([live], ({ state }) => state),
        derive([live], ({ following }) => following),
        derive([live], ({ isEndConfirmed }) => isEndConfirmed),
        derive([this.ending.dialog], (dialog) => dialog === 'ending'),
        isLiveElsewhere,
      ],
      (recording, projectRole, state, following, isEndConfirmed, isEnding, elsewhere) =>
        meetingFacts({
          recording,
          userId,
          projectRole,
          live: { state, following, isEndConfirmed },
          isEnding,
          isLiveElsewhere: elsewhere,
        }),
      isSameData,
    );
    this.elapsedSeconds = derive([this.record, live, this.facts], shownElapsedSeconds);

    // Each part takes from the desk what has been set above.
    this.transcript = new Transcript(this, order);
    this.marks = new ImportantMarks(this);
    this.notes = new MeetingNotes(this);
    this.rows = meetingRows(this, {
      transcript: this.transcript,
      marks: this.marks,
      notes: this.notes.notes,
    });
    this.speakers = new MeetingSpeakers(this, this.rows.timeline);
    this.people = new MeetingPeople(this);
    this.joinRequests = new JoinRequests(this);
    this.settings = new MeetingSettings(this, session);
    this.summaries = new MeetingSummaries(this);
    this.running = new RunningMeeting(this, session);
    this.documents = new MeetingDocuments(this);
    this.title = new MeetingTitle(this);
    this.deletion = new MeetingDeletion(this, () => this.#handlers.onDeleted?.(this.#listHref()));
    this.share = new MeetingShare(this);
    this.exports = new MeetingExports(this);
    this.#loader = new MeetingLoader(this);
    this.isLoading = this.#loader.isLoading;

    this.problems = derive(
      [
        this.#loader.error,
        this.actionError,
        this.record,
        derive(
          [live],
          ({ error, isConnectionError }) => ({ error, isConnectionError }),
          isSameData,
        ),
      ],
      (load, action, recording, session) => ({ load, action, recording, session }),
    );
    this.panelCounts = derive(
      [
        this.record,
        this.rows.timeline,
        this.rows.important,
        this.notes.notes,
        this.people.participants,
        this.speakers.speakers,
        this.documents.documents,
      ],
      (recording, timeline, important, notes, participants, speakers, documents) =>
        meetingPanelCounts({
          recording,
          timeline,
          important,
          notes,
          participants,
          speakers,
          documents,
        }),
      isSameData,
    );
    this.summary = derive([this.record, live, this.rows.timeline], meetingSummary, isSameData);
  }

  /** The latest are called, whenever the desk was made. */
  readonly update = (handlers: MeetingDeskHandlers): void => {
    this.#handlers = handlers;
  };

  /** Loads the meeting, and keeps it up to date until `dispose`. */
  readonly open = (): void => {
    if (this.#releases.length > 0) return;
    const promoteStars = () => void this.marks.promote(this.transcript.state.getSnapshot().rows);
    const { stars, summary } = takeClosingWork(this.record.recordingId) ?? {};
    if (stars) void this.marks.awaitStars(stars);
    if (summary) void this.summaries.awaitSummary(summary);
    this.#releases.push(
      watch(this.record, this.#projectRole.follow),
      watch(this.transcript.state, promoteStars),
      watch(this.marks.stars, promoteStars),
      watch(this.summary, this.#reportMeetingState),
      this.joinRequests.open(),
      this.summaries.open(),
      this.ending.open(),
      this.running.open(),
      this.followed.open(),
    );
    this.#loader.open();
  };

  readonly #reportMeetingState = (summary: ActiveMeetingSummary | null): void => {
    if (summary) this.#handlers.onStateChange?.(summary);
  };

  readonly reloadMeetingDetail = (): Promise<void> => this.#loader.reloadMeetingDetail();

  /** The user's own session of this meeting is over, and so is what this screen is for. */
  readonly complete = (recordingId: string): void => {
    const { onComplete } = this.#handlers;
    if (onComplete) onComplete(recordingId);
    else void this.reloadMeetingDetail();
  };

  /** Whether the screen is part of a page. No meeting is held there: leaving the page would end it. */
  get isInPage(): boolean {
    return this.#handlers.onResume !== undefined;
  }

  readonly handOver = (recording: Recording): void => this.#handlers.onResume?.(recording);

  readonly hearRoomEvent = (event: ServerMessage): void => handleRoomEvent(this, event);

  /** Of the room in which the user's own session is. */
  readonly hearOwnRoomEvent = (event: ServerMessage): void => {
    this.hearRoomEvent(event);
    if (event.type !== 'owner_connection') return;
    if (event.live_owner_connected !== true) return this.commands.giveUp();
    // The room doesn't repeat what has happened while its host was away.
    void this.people.load();
    void this.notes.refresh();
  };

  readonly sendMeetingChat = async (
    message: string,
    history: readonly ChatTurn[],
  ): Promise<MeetingChatAnswer> => {
    const question = { message, history };
    return (await apiClient.post<MeetingChatAnswer>(`${this.record.path}/chat`, question)).data;
  };

  readonly leaveWorkspace = (): void => this.#handlers.onLeave?.(this.#listHref());

  #listHref(): string {
    const projectId = this.record.getSnapshot()?.project_id;
    return projectId ? projectDetailHref(projectId, { tab: 'meetings' }) : '/dashboard';
  }

  readonly dispose = (): void => {
    for (const release of this.#releases) release();
    for (const part of [
      this.#loader,
      this.#projectRole,
      this.transcript,
      this.deletion,
      this.share,
      this.exports,
    ]) {
      part.dispose();
    }
  };
}
