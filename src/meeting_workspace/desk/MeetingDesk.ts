/*
 * Builds the stores and parts behind one meeting's screen, wires them together and runs their
 * life. Creation only connects them; `open` subscribes and starts loading, and `dispose` undoes
 * that. The record, the live source and the facts derived from them sit in a shared context that
 * is spread into most parts, so a change in one store reaches the others without direct calls.
 * News for the surrounding app leaves through the handlers, which `update` replaces at any time.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { slowLimits } from '../../foundation/api/timeLimits';
import { type Clock, systemClock } from '../../foundation/clock';
import { projectDetailHref } from '../../foundation/navigation/routes';
import type { ChatTurn, MeetingChatAnswer } from '../../foundation/records/chat';
import type { Recording } from '../../foundation/records/recording';
import { isSameData } from '../../foundation/stores/isSameData';
import { derive, type Readable, Store, watch } from '../../foundation/stores/Store';
import type { UiLanguage } from '../../foundation/ui_language/uiLanguage';
import { createLiveViewerFeed } from '../../meeting_capture/createLiveViewerFeed';
import { createLiveSession } from '../../meeting_capture/useLiveRecording';
import { MeetingDeletion } from '../actions/MeetingDeletion';
import { MeetingExports } from '../actions/MeetingExports';
import { MeetingShare } from '../actions/MeetingShare';
import { MeetingTitle } from '../actions/MeetingTitle';
import { MeetingConversation, passedConversations } from '../chat/MeetingConversation';
import { takeClosingWork } from '../live/closingWork';
import { FollowedMeeting } from '../live/FollowedMeeting';
import { type EndDialog, MeetingEnd } from '../live/MeetingEnd';
import { MeetingSettings } from '../live/MeetingSettings';
import { MeetingSummaries } from '../live/MeetingSummaries';
import { RunningMeeting } from '../live/RunningMeeting';
import type { TranscriptOrder } from '../look/transcriptOrder';
import { JoinRequests } from '../room/JoinRequests';
import { RoomEvents } from '../room/RoomEvents';
import { type DeskContext, deskContext } from './DeskContext';
import { liveSource } from './LiveSource';
import { meetingContents } from './meetingContents';
import type { MeetingDeskHandlers } from './MeetingDeskHandlers';
import type { MeetingPlace } from './meetingFacts';
import { MeetingLoader } from './MeetingLoader';
import { MeetingRecord } from './MeetingRecord';
import { meetingSummary } from './meetingSummary';
import type { MeetingProblems } from './problems';
import { ProjectRoleStore } from './ProjectRoleStore';
import type { MeetingTab } from './shownValues';

export type MeetingDeskOptions = {
  recordingId: string;
  /** Whoever looks at the meeting. */
  userId: string;
  /** The meeting's record, where the caller has it already. */
  initialRecording?: Recording | null;
  order: TranscriptOrder;
  /**
   * Only the starting value: the desk keeps the language in a store of its own.
   */
  language?: UiLanguage;
  /** The microphone that was opened while the meeting was set up. */
  initialAudioStream?: MediaStream | null;
  /**
   * The session, the feed and the clock can be replaced, which lets the desk run without a real
   * connection or real time.
   */
  createSession?: typeof createLiveSession;
  createFeed?: typeof createLiveViewerFeed;
  /** Whether the user's own session is live in another meeting. */
  isLiveElsewhere?: Readable<boolean>;
  clock?: Clock;
};

/**
 * One shown meeting, without React: everything that its screen holds and does. Each panel subscribes
 * to the store that it shows, with `useStore(desk.…)`. Nothing here knows whether the screen is a
 * phone's or a desktop's, so all of it survives a change between them.
 */
export type MeetingDesk = ReturnType<typeof createMeetingDesk>;

export function createMeetingDesk(options: MeetingDeskOptions) {
  const parts = deskParts(options);
  const { record, loader, handlers, conversation } = parts;
  /** The meeting goes on, or can be read, on a screen of its own. */
  const withConversation = <Next>(showNext: ((next: Next) => void) | undefined) =>
    showNext &&
    ((next: Next) => {
      // Stored before the callback runs, because that may build the next desk at once, and a desk
      // looks for a passed conversation while it is made. A missing callback stays undefined, so
      // that `complete` below can tell that there is none.
      passedConversations.set(record.recordingId, conversation);
      showNext(next);
    });
  return {
    ...parts,
    ...deskLife(parts),
    isLoading: loader.isLoading,
    reloadMeetingDetail: loader.reloadMeetingDetail,
    /** The latest are called, whenever the desk was made. */
    update: (latest: MeetingDeskHandlers): void =>
      handlers.set({
        ...latest,
        onComplete: withConversation(latest.onComplete),
        onResume: withConversation(latest.onResume),
      }),
    leaveWorkspace: (): void =>
      handlers.getSnapshot().onLeave?.(meetingListHref(record.getSnapshot())),
    // A failure is thrown to the caller and does not touch the desk's action error.
    sendMeetingChat: async (
      message: string,
      history: readonly ChatTurn[],
    ): Promise<MeetingChatAnswer> => {
      const question = { message, history };
      return (await apiClient.post<MeetingChatAnswer>(`${record.path}/chat`, question, slowLimits))
        .data;
    },
  };
}

/**
 * The place to go after leaving or deleting: the meetings of its project, or the dashboard when
 * the record is not loaded or has no project.
 */
const meetingListHref = (recording: Recording | null): string =>
  recording?.project_id
    ? projectDetailHref(recording.project_id, { tab: 'meetings' })
    : '/dashboard';

/**
 * First what every part stands on, then what the meeting holds, then what runs it. Each is given what
 * stands above it, and of what stands below only a function, which nobody calls before `open`.
 */
function deskParts({
  recordingId,
  userId,
  initialRecording = null,
  order,
  language = 'en',
  initialAudioStream = null,
  createSession = createLiveSession,
  createFeed = createLiveViewerFeed,
  isLiveElsewhere = new Store(false),
  clock = systemClock,
}: MeetingDeskOptions) {
  // Empty until the first `update`. Parts read it at the moment of a call, not when they are made,
  // so they reach the latest callbacks.
  const handlers = new Store<MeetingDeskHandlers>({});
  const record = new MeetingRecord(recordingId, initialRecording);
  const projectRole = new ProjectRoleStore();
  // Made here and not by `MeetingEnd`, because the context needs it for `isEnding` while
  // `MeetingEnd` itself needs the context.
  const endDialog = new Store<EndDialog>('closed');
  const place = new Store<MeetingPlace>('here');
  const session = createSession({ projectId: '', initialAudioStream });
  // `followed` and `roomEvents` are constants declared further down. The arrows put off the
  // access; a feed that called back while being created would hit them before they exist and
  // throw.
  const feed = createFeed(recordingId, {
    onReady: (message) => followed.takeRoom(message),
    onRoomEvent: (event) => roomEvents.hear(event),
    onDone: (message) => followed.handleEnd(message),
    onDropped: () => followed.handleDrop(),
  });
  const live = liveSource(session, feed);
  const context = deskContext(
    { userId, record, live, clock, language: new Store(language) },
    {
      projectRole,
      isEnding: derive([endDialog], (dialog) => dialog === 'ending'),
      place,
      isLiveElsewhere,
    },
  );

  const contents = meetingContents(context, order);
  const { marks, notes, people, rows } = contents;
  // The address is worked out when the notice has been shown, from the record as it then is.
  const deletion = new MeetingDeletion(context, () =>
    handlers.getSnapshot().onDeleted?.(meetingListHref(record.getSnapshot())),
  );
  const loader = new MeetingLoader({ ...context, ...contents, deletion });

  // Breaks a circle: settings and ending must be able to resume the meeting, while `running` is
  // built from both of them.
  const resumeMeeting = () => running.resumeMeeting();
  const settings = new MeetingSettings({ ...context, session, resumeMeeting });
  const summaries = new MeetingSummaries({ ...context, rows, settings });
  const ending = new MeetingEnd({
    ...context,
    session,
    dialog: endDialog,
    notes,
    people,
    marks,
    summaries,
    resumeMeeting,
    // With nobody to show the finished meeting elsewhere, this screen stays and loads it again.
    complete: (id) => {
      const { onComplete } = handlers.getSnapshot();
      if (onComplete) onComplete(id);
      else void loader.reloadMeetingDetail();
    },
  });
  const roomEvents = new RoomEvents({ ...context, people, notes });
  const running = new RunningMeeting({
    ...context,
    session,
    place,
    settings,
    ending,
    roomEvents,
    handlers,
  });
  const followed = new FollowedMeeting({ ...context, feed, notes, people, summaries });
  const isShown = new Store(true);
  const joinRequests = new JoinRequests({ ...context, people, isShown });

  return {
    ...context,
    ...contents,
    handlers,
    projectRole,
    loader,
    settings,
    summaries,
    ending,
    running,
    followed,
    /** False while the user is on another page, in another tab or in another app. */
    isShown,
    joinRequests,
    title: new MeetingTitle(context),
    deletion,
    share: new MeetingShare(context),
    exports: new MeetingExports(context),
    conversation: passedConversations.get(recordingId) ?? new MeetingConversation(),
    /** The phone's open section. */
    tab: new Store<MeetingTab>('transcript'),
    problems: meetingProblems(
      context,
      derive([loader.error, notes.loadError], (whole, part) => whole ?? part),
    ),
    /** The meeting as the rest of the app is told of it. */
    summary: derive(
      [
        record,
        live,
        rows.timeline,
        derive(
          [context.facts, joinRequests.waiting],
          ({ isWaiting }, guests) => ({ isWaiting, isGuestWaiting: guests.length > 0 }),
          isSameData,
        ),
      ],
      meetingSummary,
      isSameData,
    ),
  };
}

/**
 * Keeps the four sources of trouble apart, so that the screen can weigh them. The live state also
 * changes with every new word and second; narrowing it to the error fields, compared by content,
 * keeps those changes from producing new problems.
 */
const meetingProblems = (
  { record, live, actionError }: DeskContext,
  loadError: Readable<string | null>,
): Readable<MeetingProblems> =>
  derive(
    [
      loadError,
      actionError,
      record,
      derive([live], ({ error, isConnectionError }) => ({ error, isConnectionError }), isSameData),
    ],
    (load, action, recording, session) => ({ load, action, recording, session }),
  );

/**
 * Starts and stops the parts. Whatever `open` subscribes to returns a function that ends it, and
 * `dispose` calls these before it disposes of the parts themselves.
 */
function deskLife({
  record,
  notes,
  projectRole,
  transcript,
  marks,
  summary,
  handlers,
  joinRequests,
  summaries,
  ending,
  running,
  followed,
  loader,
  deletion,
  share,
  exports,
}: ReturnType<typeof deskParts>) {
  const releases: (() => void)[] = [];
  // Watched from both sides, since a star may come before its row or a row before its star.
  const promoteStars = () => void marks.promote(transcript.state.getSnapshot().rows);
  return {
    /** Loads the meeting, and keeps it up to date until `dispose`. */
    open: (): void => {
      // The list doubles as the mark of an opened desk, so a second `open` subscribes to nothing
      // twice. `dispose` leaves it filled: a disposed desk does not open again, and a new one has
      // to be made.
      if (releases.length > 0) return;
      // This desk took the conversation when it was made. Removing it only now leaves it in place
      // for another desk if this one is never opened.
      passedConversations.remove(record.recordingId);
      // What an earlier screen of this meeting had not finished: a summary still awaited, stars
      // and an unsaved note. There may be nothing, so each use allows for that.
      const former = takeClosingWork(record.recordingId);
      if (former?.summary) void summaries.awaitSummary(former.summary);
      releases.push(
        marks.open(former?.stars),
        notes.open(former?.unsavedNote()),
        watch(record, projectRole.follow),
        watch(transcript.state, promoteStars),
        watch(marks.stars, promoteStars),
        watch(summary, (news) => {
          // Without a summary of the meeting there is nothing to tell, and the app keeps what it
          // heard last.
          if (news) handlers.getSnapshot().onStateChange?.(news);
        }),
        joinRequests.open(),
        summaries.open(),
        ending.open(),
        running.open(),
        followed.open(),
      );
      // Comes last, so that the watchers above are in place before loading changes the record.
      loader.open();
    },
    dispose: (): void => {
      // Subscriptions end first, so that changes made while the parts stop no longer reach the
      // app's handlers through them.
      for (const release of releases) release();
      for (const part of [loader, projectRole, transcript, deletion, share, exports]) {
        part.dispose();
      }
    },
  };
}
