import {
  type ActiveMeeting,
  type ActiveMeetingSummary,
  isSessionLive,
  type MeetingWorkspaceRequest,
} from '../../foundation/meeting/activeMeeting';
import { projectDetailHref, recordingDetailHref } from '../../foundation/navigation/routes';
import type { Router } from '../../foundation/navigation/useRouter';
import type { Recording } from '../../foundation/records/recording';
import type { SessionState } from '../../foundation/session/session';
import { derive, type Readable, Store, watch } from '../../foundation/stores/Store';
import { isPhoneWide } from '../../foundation/widgets/useIsPhone';
import { readLeftMeeting, rememberLeftMeeting } from '../leftMeeting';
import type { ReconnectWatch } from './ReconnectWatch';

type HostedMeeting = {
  /** Each request gets a workspace of its own, also for the same meeting. */
  key: number;
  request: MeetingWorkspaceRequest;
  isVisible: boolean;
  /** The page on which the workspace was opened or last expanded, as `pageOf` names it. */
  openedOn: string;
  /** The meeting has ended; its workspace stays only until the meeting's own page is there. */
  isOver?: boolean;
  /** The meeting was held here before a reload, and its new workspace has reported nothing yet. */
  isTakenUp?: boolean;
};

export type HostState = {
  hosted: HostedMeeting | null;
  activeMeeting: ActiveMeetingSummary | null;
  /** The user has closed the card or the notice. */
  isDismissed: boolean;
};

type Place = { pathname: string; search: string };

/** The id of the meeting whose own page this is; undefined on other pages. */
const meetingOnPage = ({ pathname, search }: Place): string | undefined =>
  (pathname === '/recordings/detail' && new URLSearchParams(search).get('id')) || undefined;

/** The pages of two meetings share their path. */
const pageOf = (place: Place): string => meetingOnPage(place) ?? place.pathname;

const summaryOf = ({
  projectId,
  resumeRecording,
  initialSetup,
}: MeetingWorkspaceRequest): ActiveMeetingSummary => ({
  projectId,
  recordingId: resumeRecording?.id ?? null,
  recordingName: resumeRecording?.name || initialSetup?.recordingName || 'New customer meeting',
  liveProvider: resumeRecording?.liveProvider ?? initialSetup?.liveProvider ?? null,
  modelName: resumeRecording?.modelName ?? initialSetup?.modelName ?? null,
  state: 'idle',
  elapsedSeconds: 0,
  latestText: '',
  latestTranslationText: '',
  latestSpeaker: '',
});

/**
 * Whether the hosted meeting's session is over while its workspace is hidden: then nothing on
 * screen leads back to it.
 */
const isLeftBehind = ({ hosted, activeMeeting }: HostState) =>
  !hosted?.isVisible && activeMeeting?.state === 'done';

type ActiveMeetingHostOptions = {
  router: Pick<Router, 'push' | 'replace'>;
  /** Where the user is going: while that page loads, the one before it is still drawn. */
  address: () => Place;
  reconnect: ReconnectWatch;
  /** An Android phone that records by itself, and goes on when the system closes its page. */
  phone: {
    isRecording: (recordingId: string) => Promise<boolean>;
    stop: () => Promise<unknown>;
    /** Stops what it records for anybody but the user. */
    stopOthers: () => Promise<unknown>;
  };
};

/**
 * Keeps the one live meeting while the user moves between pages. Owns which meeting is hosted and
 * whether it is on screen, and looks for an interrupted one while there is none. Leaves the session
 * to the meeting's workspace, which reports here.
 */
export class ActiveMeetingHost {
  readonly state = new Store<HostState>({ hosted: null, activeMeeting: null, isDismissed: false });
  readonly meeting: Readable<ActiveMeeting>;
  readonly reconnect: ReconnectWatch;
  readonly #router: ActiveMeetingHostOptions['router'];
  readonly #address: ActiveMeetingHostOptions['address'];
  readonly #phone: ActiveMeetingHostOptions['phone'];
  readonly #session = new Store<'unknown' | 'open' | 'closed'>('unknown');
  #userId: string | null = null;
  #place: Place = { pathname: '', search: '' };
  #requests = 0;

  constructor({ router, address, reconnect, phone }: ActiveMeetingHostOptions) {
    this.#router = router;
    this.#address = address;
    this.#phone = phone;
    this.reconnect = reconnect;
    const actions = {
      openMeetingWorkspace: this.openMeetingWorkspace,
      closeMeetingWorkspace: this.closeMeetingWorkspace,
      minimizeMeetingWorkspace: this.minimizeMeetingWorkspace,
      expandMeetingWorkspace: this.expandMeetingWorkspace,
    };
    this.meeting = derive(
      [
        derive([this.state], ({ activeMeeting }) => activeMeeting),
        derive([this.state], ({ hosted }) => hosted?.isVisible ?? false),
      ],
      (activeMeeting, workspaceVisible) => ({ activeMeeting, workspaceVisible, ...actions }),
    );
  }

  /** Looks for interrupted meetings until the returned function is called. */
  readonly connect = (): (() => void) => {
    const search = derive([this.state, this.#session], (state, session) => {
      if (session === 'unknown') return 'paused';
      return session === 'open' && (!state.hosted || isLeftBehind(state)) ? 'on' : 'off';
    });
    const endWatch = watch(search, (isOn) => {
      if (isOn === 'on') return this.reconnect.start(this.#takeUpFromPhone);
      this.reconnect.stop();
      if (isOn === 'off') this.reconnect.candidate.set(null);
    });
    return () => {
      endWatch();
      this.reconnect.stop();
    };
  };

  /** Closes the meeting when its user signs out, but not when the session has merely run out. */
  readonly followSession = ({ user, isLoading, hasExpired }: SessionState): void => {
    if (isLoading) return this.#session.set('unknown');
    const userId = user?.id ?? (hasExpired ? this.#userId : null);
    if (userId !== this.#userId) this.#letGo();
    this.#userId = userId;
    if (user && this.#session.getSnapshot() === 'unknown') this.#takeUp(user.id);
    this.#session.set(user ? 'open' : 'closed');
  };

  #letGo() {
    const isRestart = this.#session.getSnapshot() === 'unknown';
    // An end that was asked for is sent by the phone alone.
    const isEnding = this.state.getSnapshot().activeMeeting?.state === 'finalizing';
    // Whoever signs in after a restart may be the one whom the phone has recorded all the time.
    const stop = this.#userId === null ? this.#phone.stopOthers : this.#phone.stop;
    if (!isRestart && !isEnding) stop().catch(() => undefined);
    this.closeMeetingWorkspace();
  }

  /**
   * To be called when the page goes away: after a reload, the same tab goes on with the meeting.
   */
  readonly leavePage = (): void => {
    const { hosted, activeMeeting } = this.state.getSnapshot();
    // Reloaded again before the meeting went on: what was remembered the first time still holds.
    if (hosted?.isTakenUp) return;
    const isHeld = hosted && !hosted.isOver && isSessionLive(activeMeeting?.state);
    if (!isHeld || !activeMeeting?.recordingId || !this.#userId) return rememberLeftMeeting(null);
    const { projectId, recordingId, recordingName } = activeMeeting;
    rememberLeftMeeting({
      userId: this.#userId,
      projectId,
      recordingId,
      recordingName,
      shownAtPath: hosted.isVisible ? this.#address().pathname : null,
    });
  };

  #takeUp(userId: string) {
    const left = readLeftMeeting(userId);
    // The meeting's own page opens its workspace by itself.
    if (!left || meetingOnPage(this.#place) === left.recordingId) return;
    const { projectId, recordingId: id, recordingName: name, shownAtPath } = left;
    const visible = shownAtPath === this.#place.pathname;
    this.openMeetingWorkspace({ projectId, resumeRecording: { id, name }, visible });
    const { hosted } = this.state.getSnapshot();
    if (hosted) this.state.patch({ hosted: { ...hosted, isTakenUp: true } });
  }

  /** The phone's own line makes a meeting look as if it went on elsewhere. */
  readonly #takeUpFromPhone = async ({ id, name, project_id }: Recording): Promise<boolean> => {
    if (!(await this.#phone.isRecording(id).catch(() => false))) return false;
    const isFree = this.#session.getSnapshot() === 'open' && !this.state.getSnapshot().hosted;
    // The meeting's own page opens its workspace by itself.
    if (!isFree || meetingOnPage(this.#place) === id) return false;
    this.openMeetingWorkspace({
      projectId: project_id,
      resumeRecording: { id, name },
      // Where the card has no room, nothing else leads back to the meeting.
      visible: isPhoneWide(),
    });
    return true;
  };

  /** Hides the workspace on every page but the one it was opened on and its meeting's own. */
  readonly followPage = (place: Place): void => {
    this.#place = place;
    const { hosted, activeMeeting } = this.state.getSnapshot();
    if (hosted?.isOver) return this.closeMeetingWorkspace();
    if (!hosted?.isVisible) return;
    const isAtHome = [activeMeeting?.recordingId, hosted.openedOn].includes(pageOf(place));
    if (!isAtHome) this.#show(false);
  };

  readonly openMeetingWorkspace = (request: MeetingWorkspaceRequest): void => {
    const { activeMeeting } = this.state.getSnapshot();
    if (isSessionLive(activeMeeting?.state)) {
      // Another workspace would tear the session down, and what is being said would be lost.
      for (const track of request.initialSetup?.initialAudioStream?.getTracks() ?? []) track.stop();
      if (activeMeeting?.recordingId === request.resumeRecording?.id) this.expandMeetingWorkspace();
      return;
    }
    this.#requests += 1;
    this.state.set({
      hosted: {
        key: this.#requests,
        request,
        isVisible: request.visible ?? true,
        openedOn: pageOf(this.#address()),
      },
      activeMeeting: summaryOf(request),
      isDismissed: false,
    });
  };

  readonly closeMeetingWorkspace = (): void =>
    this.state.patch({ hosted: null, activeMeeting: null });

  readonly minimizeMeetingWorkspace = (): void => {
    this.state.patch({ isDismissed: false });
    const { hosted, activeMeeting } = this.state.getSnapshot();
    if (!hosted || !activeMeeting) return;
    if (meetingOnPage(this.#place) !== activeMeeting.recordingId) return this.#show(false);
    // The meeting's own page is empty without the workspace, which stays until the next page is
    // there.
    this.state.patch({ hosted: { ...hosted, openedOn: pageOf(this.#place) } });
    this.#router.replace(projectDetailHref(activeMeeting.projectId, { tab: 'meetings' }));
  };

  readonly expandMeetingWorkspace = (): void => this.#show(true);

  /**
   * Closes the card or the notice. A meeting of which the user has no live session is closed with
   * it.
   */
  readonly dismiss = (): void => {
    const { hosted, activeMeeting } = this.state.getSnapshot();
    if (hosted && activeMeeting?.state === 'idle') this.closeMeetingWorkspace();
    this.state.patch({ isDismissed: true });
  };

  /** Takes in what a workspace reports. One that was replaced may still report, and is ignored. */
  readonly report = (key: number, activeMeeting: ActiveMeetingSummary): void => {
    const { hosted } = this.state.getSnapshot();
    if (hosted?.key !== key || hosted.isOver) return;
    if (!hosted.isTakenUp || activeMeeting.state === 'idle')
      return this.state.patch({ activeMeeting });
    // The meeting has ended during the reload: there is nothing to go on with.
    if (activeMeeting.state === 'done') return this.closeMeetingWorkspace();
    this.state.patch({ hosted: { ...hosted, isTakenUp: false }, activeMeeting });
  };

  /** The workspace broke down, and its session with it. */
  readonly fail = (key: number): void => {
    const { activeMeeting } = this.state.getSnapshot();
    if (activeMeeting) this.report(key, { ...activeMeeting, state: 'done' });
  };

  readonly complete = (key: number, recordingId: string): void => {
    const { hosted, activeMeeting } = this.state.getSnapshot();
    if (!activeMeeting || hosted?.key !== key || hosted.isOver) return;
    hosted.request.onComplete?.(recordingId);
    // Another step to the same page would trap "back".
    const isOnItsPage = meetingOnPage(this.#place) === recordingId;
    if (!recordingId || isOnItsPage) return this.closeMeetingWorkspace();
    // The workspace stays until the meeting's page is there, which waits for the server to confirm
    // the end.
    this.state.patch({
      hosted: { ...hosted, isOver: true },
      activeMeeting: { ...activeMeeting, state: 'finalizing' },
    });
    this.#router.push(recordingDetailHref(recordingId));
  };

  #show(isVisible: boolean) {
    const { hosted } = this.state.getSnapshot();
    if (!hosted) return;
    const openedOn = isVisible ? pageOf(this.#address()) : hosted.openedOn;
    this.state.patch({ hosted: { ...hosted, isVisible, openedOn } });
  }
}
