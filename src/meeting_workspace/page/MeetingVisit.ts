import { apiClient } from '../../foundation/api/apiClient';
import { meetingPath } from '../../foundation/api/paths';
import { detailText } from '../../foundation/api/failures';
import { OfflineRequestBlocked } from '../../foundation/api/offlineGate';
import { systemClock } from '../../foundation/clock';
import type { ActiveMeeting } from '../../foundation/meeting/activeMeeting';
import type { Recording } from '../../foundation/records/recording';
import { type Readable, Store, watch } from '../../foundation/stores/Store';
import { loadRecordingWorkspace } from '../loadRecordingWorkspace';
import type { RecordingWorkspace } from '../RecordingWorkspace';
import { hostRequest, isHosted, placeOfMeeting } from './placeOfMeeting';
import { readFinished, type Unfinished } from './readFinished';

type VisitState =
  | { state: 'loading' }
  | {
      state: 'shown';
      projectId: string;
      recording: Recording;
      Workspace: typeof RecordingWorkspace;
    }
  /** The host shows the meeting, over this page. */
  | { state: 'hosted'; projectId: string }
  /** The host has let go of the meeting, and the server has yet to confirm that it is over. */
  | { state: 'syncing'; projectId: string; isRepeated: boolean }
  | { state: 'unsynced'; projectId: string; reason: Unfinished }
  /** The reason is empty where the server gave none. */
  | { state: 'failed'; reason: string }
  /** Nothing of the meeting is on this phone, and the phone is offline. */
  | { state: 'leaving' };

type MeetingVisitOptions = {
  recordingId: string;
  host: Readable<ActiveMeeting>;
  onLeave: () => void;
};

function firstState({ recordingId, host }: MeetingVisitOptions): VisitState {
  const { activeMeeting } = host.getSnapshot();
  return isHosted(activeMeeting, recordingId)
    ? { state: 'hosted', projectId: activeMeeting.projectId }
    : { state: 'loading' };
}

/**
 * A meeting's page while somebody is on it: loads the record, and decides whether the page shows the
 * meeting or the host of the live one. When the host lets go of it, the finished meeting comes back.
 */
export class MeetingVisit extends Store<VisitState> {
  readonly #options: MeetingVisitOptions;
  #reading = new AbortController();

  constructor(options: MeetingVisitOptions) {
    super(firstState(options));
    this.#options = options;
  }

  /** Starts the visit; the returned function ends it. */
  readonly open = (): (() => void) => {
    const { host } = this.#options;
    // The host has the meeting loaded already, so it only has to be brought into sight.
    if (this.getSnapshot().state === 'hosted') host.getSnapshot().expandMeetingWorkspace();
    else this.#load();
    const endWatch = watch(host, this.#followHost);
    return () => {
      endWatch();
      this.#reading.abort();
    };
  };

  readonly retry = (): void => {
    const visit = this.getSnapshot();
    if (visit.state === 'unsynced') this.#sync(visit.projectId, { isRepeated: true });
    else this.#load();
  };

  /** Shows the meeting in the page or hands it to the host, also when a finished one is resumed. */
  readonly show = (recording: Recording, Workspace: typeof RecordingWorkspace): void => {
    const { id, project_id: projectId } = recording;
    const { activeMeeting, ...host } = this.#options.host.getSnapshot();
    if (placeOfMeeting(recording, activeMeeting) === 'page') {
      this.set({ state: 'shown', projectId, recording, Workspace });
      return;
    }
    if (isHosted(activeMeeting, id)) host.expandMeetingWorkspace();
    else host.openMeetingWorkspace(hostRequest(recording));
    this.set({ state: 'hosted', projectId });
  };

  readonly #followHost = ({ activeMeeting }: ActiveMeeting) => {
    const visit = this.getSnapshot();
    const isKept = activeMeeting?.recordingId === this.#options.recordingId;
    if (visit.state === 'hosted' && !isKept) this.#sync(visit.projectId, { isRepeated: false });
  };

  #load() {
    this.set({ state: 'loading' });
    void this.#read((read) => read());
  }

  #sync(projectId: string, { isRepeated }: { isRepeated: boolean }) {
    this.set({ state: 'syncing', projectId, isRepeated });
    void this.#read(
      (read) => readFinished(read, systemClock),
      (reason) => this.set({ state: 'unsynced', projectId, reason }),
    );
  }

  /** Reads the record, and loads the workspace's code meanwhile. */
  async #read(
    find: (read: () => Promise<Recording>) => Promise<Recording | Unfinished>,
    onUnfinished?: (reason: Unfinished) => void,
  ): Promise<void> {
    this.#reading.abort();
    const { signal } = (this.#reading = new AbortController());
    const path = meetingPath(this.#options.recordingId);
    const read = async () => (await apiClient.get<Recording>(path, { signal })).data;
    try {
      const [found, Workspace] = await Promise.all([find(read), loadRecordingWorkspace()]);
      if (signal.aborted) return;
      if (typeof found === 'string') onUnfinished?.(found);
      else this.show(found, Workspace);
    } catch (error) {
      if (signal.aborted) return;
      if (error instanceof OfflineRequestBlocked && error.reason === 'offline_cache_miss') {
        this.set({ state: 'leaving' });
        this.#options.onLeave();
      } else this.set({ state: 'failed', reason: detailText(error, '') });
    }
  }
}
